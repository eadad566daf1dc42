namespace Plumefrolic;

/// <summary>The player's progress in a season through a round.</summary>
/// <param name="Picture">The full name of a sprite.</param>
public sealed record SeasonPoints(string Name, string Picture, int Before, int Gain)
{
    /// <summary>The factor by which the round counted more than usual; 0 for a normal round.</summary>
    public float Bonus { get; init; }

    /// <summary>Creates the progress for a league round. Null if ranks earn nothing.</summary>
    public static SeasonPoints? FromLeague(SingleModeManager league)
    {
        if (league.GetCurrentSingleLeagueGame() is not { } game || league.MyPlayerData is not { } player) return null;
        if (game.game_type == eSINGLE_GAME_TYPE.COMPETITION || game.rank_point == 0) return null;
        int round = league.m_data.m_currentRoundIndex;
        (int before, int gain) = (player.GetTotalRankPointExclude(round), player.GetRoundRankPoint(round));
        var bestPoints = (int)league.GetRankPointAtGame(game, league.m_data.GetResult(round).Rank);
        if (gain < bestPoints) (before, gain) = (before + bestPoints, 0); // an earlier try was better, and still counts
        return new SeasonPoints(CTextData.GetText("RESULT_RANK_POINTS"), "Icons/trophy", before, gain)
        {
            Bonus = game.notice_type == eSINGLE_EVENT_TYPE.RANK_POINT ? game.notice_value : 0f,
        };
    }

    /// <summary>
    /// Creates the progress for a ranked match, whose points have already been animated. Null for a match that didn't count.
    /// </summary>
    public static SeasonPoints? FromMatch(MatchModeManager matches)
    {
        if (matches is not { mMatchInfo: { } now, mPreviousMatchInfo: { } before } || ReferenceEquals(now, before)) return null;
        return new SeasonPoints(GetGradeName(matches, now.grade, isNew: now.grade > before.grade),
            $"{PathData.IMAGE_MATCH_GRADE_PATH}ICON_MATCH_GRADE_{now.grade}", now.ladderPoint, 0);
    }

    /// <summary>
    /// The name of the grade, with the rank for masters, for whom it matters more than the points. A new grade has just been shown, so it
    /// has no rank here.
    /// </summary>
    static string GetGradeName(MatchModeManager matches, eMATCH_GRADE grade, bool isNew)
    {
        string name = CUtil.GetCharGradeStr(grade);
        return isNew ? CTextData.GetTextFormat("RESULT_NEW_GRADE", name)
            : matches.m_nMyRank > 0 && matches.GetMatchGradeRule(grade).isShowRanking
                ? CTextData.GetTextFormat("RESULT_GRADE_PLACE", name, matches.m_nMyRank)
            : name;
    }
}
