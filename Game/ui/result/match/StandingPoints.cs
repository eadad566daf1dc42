namespace Plumefrolic;

/// <summary>The bird points for the player's grade in a match, or for the division in a league round.</summary>
static class StandingPoints
{
    /// <summary>Null if the round has none.</summary>
    public static BirdPointLine? ForRound => Room.IsSingleLeagueGame ? ForDivision : Room.IsRankedMatch ? ForGrade : null;

    static InGameDataManager PointTables => InGameDataManager.Instance;

    static BirdPointLine? ForDivision => League.m_data.Division is var division
        ? CreateLine(LeagueTexts.Division(division), PointTables.SingleModeDivisionInfo.GetValueOrDefault(division)) : null;

    /// <summary>Uses the grade before the match, which may have changed it.</summary>
    static BirdPointLine? ForGrade => Matches.mPreviousMatchInfo is { grade: var grade }
        ? CreateLine(CUtil.GetCharGradeStr(grade), PointTables.GradeBirdPointInfo.GetValueOrDefault(grade)) : null;

    static BirdPointLine? CreateLine(string name, float points) => points > 0 ? new BirdPointLine(name, 1, points) : null;
}
