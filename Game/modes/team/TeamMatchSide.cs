namespace Q4;

/// <summary>Who played a team match, and how he stood in the season.</summary>
public readonly record struct TeamMatchSide(string userId, long vexaKey, int ladderPoint, int rank);
