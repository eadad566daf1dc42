namespace Plumefrolic.Server;

/// <summary>What the season's pass would have brought a player who hasn't bought it yet.</summary>
sealed record MissedPassPoints(int Points);
