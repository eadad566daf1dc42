namespace Plumefrolic;

/// <summary>The bird points for the player's grade in a match, or for the division in a league round.</summary>
static class StandingPoints
{
    /// <summary>Null if the round has none.</summary>
    public static BirdPointLine? ForRound => Room.IsSingleLeagueGame ? ForDivision : Room.IsRankedMatch ? ForGrade : null;

    static InGameDataManager Worth => InGameDataManager.Instance;

    static BirdPointLine? ForDivision => League.m_data.Division is var division
        ? Make(LeagueTexts.Division(division), Worth.SingleModeDivisionInfo.GetValueOrDefault(division)) : null;

    /// <summary>Uses the grade before the match, which may have changed it.</summary>
    static BirdPointLine? ForGrade => Matches.mPreviousMatchInfo is { grade: var grade }
        ? Make(CUtil.GetCharGradeStr(grade), Worth.GradeBirdPointInfo.GetValueOrDefault(grade)) : null;

    static BirdPointLine? Make(string name, float points) => points > 0 ? new BirdPointLine(name, 1, points) : null;
}
