namespace Plumefrolic;

/// <summary>
/// Bird points that a round brings for where the player stands: a match for its grade, a round of the league for its division.
/// </summary>
static class StandingPoints
{
    /// <summary>Null for a round that has none.</summary>
    public static BirdPointLine? OfRound => Room.IsSingleLeagueGame ? OfDivision : Room.IsRankedMatch ? OfGrade(Matches) : null;

    static BirdPointLine? OfDivision
    {
        get
        {
            SingleModeManager league = League;
            byte division = league.m_data.Division;
            return Make(LeagueTexts.Division(division), league.GetSingleLeagueTable(division)?.birdPoint ?? 0);
        }
    }

    /// <summary>The match may have led to another grade since.</summary>
    static BirdPointLine? OfGrade(MatchModeManager matches) => matches.mPreviousMatchInfo is { grade: var grade }
        ? Make(CUtil.GetCharGradeStr(grade), matches.GetMatchGradeRule(grade).birdPoint) : null;

    static BirdPointLine? Make(string name, int points) => points > 0 ? new BirdPointLine(name, 1, points) : null;
}
