namespace Q4;

/// <summary>A player on a list of the best.</summary>
public sealed record MatchRankingInfo(string userName, long vexaKey, int ladderPoint);
