namespace Plumefrolic;

/// <summary>The sources of a stat, in whole points.</summary>
/// <param name="IsOwn">One of the two that the caddie helps with.</param>
/// <param name="Kept">The points that the caddie already gives.</param>
/// <param name="Placed">The additional points that it would give.</param>
readonly record struct CaddieStatBreakdown(bool IsOwn, int Kept, int Placed, int Golfer, int Buffs);
