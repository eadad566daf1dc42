namespace Q4;

/// <summary>A player of a team match, with his points and rank in the season.</summary>
public readonly record struct TeamMatchSide(string userId, long vexaKey, int ladderPoint, int rank);
