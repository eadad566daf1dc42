namespace Plumefrolic.Server;

/// <summary>A finished team match, from the attacker's point of view.</summary>
/// <param name="Player">The attacker.</param>
/// <param name="Points">The attacker's points before the match. The opponent's are also from before the match.</param>
/// <param name="Record">The course of the match, as reported by the game; empty if it wasn't.</param>
readonly record struct TeamRecord(long Id, long Player, long Opponent, DateTime At, eRESULT Result, int Points,
    int PointsChange, int OpponentPoints, string Record);
