namespace Plumefrolic;

public sealed partial class CEngine
{
    const uint FirstHoleStage = 1001;

    /// <summary>A short one, with several tees.</summary>
    const byte FirstHole = 3;

    /// <summary>The hole that new players can play while the game's content arrives. It needs nobody's account.</summary>
    public void StartBuiltInTutorialPlay()
    {
        QuickStartMode = true;
        Room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE;
        StartStage([Golfers.m_leaderCharacter], FirstHoleStage, FirstHole, eGAME_RULE.STROKE, isFirstHole: true);
    }
}
