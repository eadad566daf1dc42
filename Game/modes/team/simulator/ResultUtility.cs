namespace Q4;

/// <summary>What the holes of a match make together.</summary>
public static class ResultUtility
{
    /// <summary>"2 UP", as the match stood after so many holes.</summary>
    public static string GetScoreText(IReadOnlyList<eRESULT> results, int playHoleCount) =>
        MatchModeManager.GetLeadText(GetLead(results.Take(playHoleCount)));

    /// <summary>What a result is to the other team.</summary>
    public static eRESULT ForTheOthers(eRESULT result) =>
        result switch { eRESULT.WINNER => eRESULT.LOSE, eRESULT.LOSE => eRESULT.WINNER, _ => result };

    /// <summary>By how many holes a team is ahead; below 0 if it is behind.</summary>
    public static int GetLead(IEnumerable<eRESULT> results) =>
        results.Sum(static result => result switch { eRESULT.WINNER => 1, eRESULT.LOSE => -1, _ => 0 });
}
