namespace Plumefrolic;

public sealed partial class CEngine
{
    const uint FirstHoleStage = 1001;

    /// <summary>A short one, with several tees.</summary>
    const byte FirstHole = 3;

    /// <summary>Whose golfers play it, by the table.</summary>
    const uint FirstHoleTeam = 70001;

    /// <summary>The hole that new players can play while the game's content arrives. It needs nobody's account.</summary>
    public void StartBuiltInTutorialPlay()
    {
        QuickStartMode = true;
        Room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE;
        StartStage([Golfers.m_leaderCharacter], FirstHoleStage, FirstHole, eGAME_RULE.STROKE, isFirstHole: true);
        if (BinaryParser.StartLoadData<ReplayLocalCharacterSlotData>("PLAYER_INFORMATION_OVERRIDE_TABLE_data")
            .Find(static row => row.id == FirstHoleTeam) is { } team)
            Room.m_tMyPlayer.Borrow(team);
    }
}
