namespace Q4;

/// <summary>Combines the results of a match's holes.</summary>
public static class ResultUtility
{
    /// <summary>The state of the match after some holes, such as "2 UP".</summary>
    public static string GetScoreText(IReadOnlyList<eRESULT> results, int playHoleCount) =>
        MatchModeManager.GetLeadText(GetLead(results.Take(playHoleCount)));

    /// <summary>The same result from the other team's view.</summary>
    public static eRESULT ForOpponent(eRESULT result) =>
        result switch { eRESULT.WINNER => eRESULT.LOSE, eRESULT.LOSE => eRESULT.WINNER, _ => result };

    /// <summary>By how many holes a team is ahead; below 0 if it is behind.</summary>
    public static int GetLead(IEnumerable<eRESULT> results) =>
        results.Sum(static result => result switch { eRESULT.WINNER => 1, eRESULT.LOSE => -1, _ => 0 });
}
