namespace Plumefrolic;

/// <summary>How a round has moved the player in a season.</summary>
/// <param name="Picture">A sprite's whole name.</param>
public sealed record SeasonPoints(string Name, string Picture, int Before, int Gain)
{
    /// <summary>By how much the round counted more than others; 0 for an ordinary one.</summary>
    public float Bonus { get; init; }

    /// <summary>A round of the single league. Null where places earn nothing.</summary>
    public static SeasonPoints? OfLeague(SingleModeManager league)
    {
        if (league.GetCurrentSingleLeagueGame() is not { } game || league.MyPlayerData is not { } own) return null;
        if (game.game_type == eSINGLE_GAME_TYPE.COMPETITION || game.rank_point == 0) return null;
        int round = league.m_data.m_currentRoundIndex;
        (int before, int gain) = (own.GetTotalRankPointExclude(round), own.GetRoundRankPoint(round));
        var kept = (int)league.GetRankPointAtGame(game, league.m_data.ResultOf(round).Rank);
        if (gain < kept) (before, gain) = (before + kept, 0); // an earlier try was better, and still counts
        return new SeasonPoints(CTextData.GetText("RESULT_RANK_POINTS"), "Icons/trophy", before, gain)
        {
            Bonus = game.notice_type == eSINGLE_EVENT_TYPE.RANK_POINT ? game.notice_value : 0f,
        };
    }

    /// <summary>A ranked match, whose points have been seen to run. Null for one that didn't count.</summary>
    public static SeasonPoints? OfMatch(MatchModeManager matches)
    {
        if (matches is not { mMatchInfo: { } now, mPreviousMatchInfo: { } before } || ReferenceEquals(now, before)) return null;
        return new SeasonPoints(NameOf(matches, now.grade, isNew: now.grade > before.grade),
            $"{PathData.IMAGE_MATCH_GRADE_PATH}ICON_MATCH_GRADE_{now.grade}", now.ladderPoint, 0);
    }

    /// <summary>Among masters the place counts more than the points. With a new grade it has just been shown.</summary>
    static string NameOf(MatchModeManager matches, eMATCH_GRADE grade, bool isNew)
    {
        string name = CUtil.GetCharGradeStr(grade);
        return isNew ? CTextData.GetTextFormat("RESULT_NEW_GRADE", name)
            : matches.m_nMyRank > 0 && matches.GetMatchGradeRule(grade).isShowRanking
                ? CTextData.GetTextFormat("RESULT_GRADE_PLACE", name, matches.m_nMyRank)
            : name;
    }
}
