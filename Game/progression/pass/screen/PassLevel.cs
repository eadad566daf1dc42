namespace Plumefrolic;

/// <summary>A level of the season with what it pays.</summary>
/// <param name="IsLast">The player has come to this one.</param>
/// <param name="Seen">The levels that have been looked at since the menu opened: prizes spring up once.</param>
public sealed record PassLevel(BirdiePassRewardData Free, BirdiePassRewardData Birdie, bool IsReached, bool IsLast, HashSet<int> Seen);
