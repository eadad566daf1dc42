namespace Q4;

/// <summary>What the holes of a match make together.</summary>
public static class ResultUtility
{
    /// <summary>"2 UP", as the match stood after so many holes.</summary>
    public static string GetScoreText(IReadOnlyList<eRESULT> results, int playHoleCount) =>
        MatchModeManager.GetLeadText(GetLead(results.Take(playHoleCount)));

    public static eRESULT GetScoreResult(IEnumerable<eRESULT> results) => GetLead(results) switch
    {
        > 0 => eRESULT.WINNER,
        < 0 => eRESULT.LOSE,
        _ => eRESULT.DRAW,
    };

    static int GetLead(IEnumerable<eRESULT> results) =>
        results.Sum(static result => result switch { eRESULT.WINNER => 1, eRESULT.LOSE => -1, _ => 0 });
}
