namespace Plumefrolic;

/// <summary>The windows of the match itself and its result.</summary>
static class TeamMatchPlayWindows
{
    const float FadeSeconds = 0.2f;

    /// <summary>Shows a simulated match from its current hole.</summary>
    public static void ShowTeamRankIngame(this UIWindowManager windows, TeamMatchLocalSaveData match) =>
        windows.ChangeMenu(eMENU_MODE.TEAM_MATCH_INGAME, CreateMetadata(match), fadeInOutDuration: FadeSeconds);

    /// <summary>Whether a match has begun, so that the player is choosing its golfers or watching it.</summary>
    public static bool IsTeamMatchRunning(this UIWindowManager windows) =>
        windows.CurrentMenu is eMENU_MODE.TEAMMATCH_INGAME_READY or eMENU_MODE.TEAM_MATCH_INGAME
            || windows.GetMenuPopup<UITeamMatchSelectPopup>() is { IsMatchPending: true };

    public static Metadata CreateMetadata(TeamMatchLocalSaveData match) => new() { { "TEAM_MATCH_SIMULATOR_DATA", match } };

    public static void ShowTeamMatchResult(this UIWindowManager windows, TeamMatchLocalSaveData match,
        sGAME_ANS_TEAM_RANK_GAME_RESULT result) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_TEAMMATCH_RESULT",
            new Metadata { { "SIMULATOR_DATA_KEY", match }, { "RESULT", result } });

    /// <param name="season">Contains the player's points and rank at its end.</param>
    public static void ShowPopupTeamMatchSeasonResult(this UIWindowManager windows, List<ITEM_INFO> rewardItems, TEAMRANKING_INFO season) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_TEAMMATCH_SEASON_RESULT",
            new Metadata { { "SEASON_REWARD_ITEM", rewardItems }, { "SEASON", season } });

    /// <summary>Returns to the choice of opponents.</summary>
    public static void LeaveTeamMatch(this UIWindowManager windows)
    {
        TeamMatchSaves.Clear();
        windows.ChangeMenu(eMENU_MODE.TEAMMATCH_MAIN, fadeInOutDuration: FadeSeconds);
    }
}
