namespace Plumefrolic;

/// <summary>
/// Bird points that a round brings for where the player stands: a match for its grade, a round of the league for its division.
/// </summary>
static class StandingPoints
{
    /// <summary>Null for a round that has none.</summary>
    public static BirdPointLine? OfRound => Room.IsSingleLeagueGame ? OfDivision : Room.IsRankedMatch ? OfGrade : null;

    static InGameDataManager Worth => InGameDataManager.Instance;

    static BirdPointLine? OfDivision => League.m_data.Division is var division
        ? Make(LeagueTexts.Division(division), Worth.SingleModeDivisionInfo.GetValueOrDefault(division)) : null;

    /// <summary>The match may have led to another grade since.</summary>
    static BirdPointLine? OfGrade => Matches.mPreviousMatchInfo is { grade: var grade }
        ? Make(CUtil.GetCharGradeStr(grade), Worth.GradeBirdPointInfo.GetValueOrDefault(grade)) : null;

    static BirdPointLine? Make(string name, float points) => points > 0 ? new BirdPointLine(name, 1, points) : null;
}
