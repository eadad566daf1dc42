namespace Plumefrolic;

/// <content>The limits on consumables in the current game.</content>
public sealed partial class RoomManager
{
    /// <returns>A row of the limits table; 0 if there is no limit or none is known.</returns>
    public byte GetSpendCountLimitIndexByGameMode() => (byte)(IsShared ? GetSharedLimit() : GetSoloLimit());

    static bool IsExtraHole => Terrain.IsExtraHole();

    static int ExtraHoleLimit => Matches.mDefaultMatchRule.suddenDeathSpendLimit;

    /// <summary>The computer's opponents have the player's grade. Between two players, the lower grade applies to both.</summary>
    int MatchLimit => IsExtraHole ? ExtraHoleLimit
        : Matches.GetMatchGradeRule(IsShared ? Matches.mCurGameGrade : m_tMyPlayer.grade).spendCountLimitIndex;

    int GetSoloLimit() => SingleGameMode switch
    {
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR => Tour.GetCompetitionRule()?.spendCountLimitIndex ?? 0,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH => MatchLimit,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_STORY =>
            IsExtraHole ? ExtraHoleLimit : Story.CurActInstance.spendCountLimitIndex,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_MINIGAME => NearPin.CurrentRoundRule?.spendCountLimitIndex ?? 0,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL => Invitational.GetRule()?.spendCountLimitIndex ?? 0,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE => LeagueGame?.spend_limit ?? 0,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI => 2,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING => Tricks.CurrentGameTable?.spendItem ?? 0,
        _ => 0,
    };

    int GetSharedLimit() => m_GameRuleType switch
    {
        eGAME_RULE.MULTI_STROKE when IsClanWarMatchMode => War.GetSpendLimit(Terrain.mCurStage.mID),
        eGAME_RULE.SWITCH_MATCH => SwitchMatches.GetCurrentRule()?.spendItemLimitIndex ?? 0,
        eGAME_RULE.MATCH => MatchLimit,
        _ => 0,
    };
}
