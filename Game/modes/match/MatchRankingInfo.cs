namespace Q4;

/// <summary>A player on a list of the best.</summary>
/// <param name="leader">The golfer by whom he is known who has chosen no picture.</param>
public sealed record MatchRankingInfo(string userName, long vexaKey, int ladderPoint, eCHAR_TYPE leader = default);
