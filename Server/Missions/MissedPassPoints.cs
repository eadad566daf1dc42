namespace Plumefrolic.Server;

/// <summary>The additional points that the season pass would have given a player who hasn't bought it.</summary>
sealed record MissedPassPoints(int Points);
