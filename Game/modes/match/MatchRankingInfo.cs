namespace Q4;

/// <summary>A player on a list of the best.</summary>
/// <param name="leader">The golfer shown if the player hasn't chosen a picture.</param>
public sealed record MatchRankingInfo(string userName, long vexaKey, int ladderPoint, eCHAR_TYPE leader = default);
