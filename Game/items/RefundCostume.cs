namespace Q4;

/// <summary>A costume that the player had already, and the gold that came in its place.</summary>
public readonly record struct RefundCostume(int costumeID, int cost);
