namespace Plumefrolic;

/// <summary>The sources of a stat, in whole points.</summary>
/// <param name="IsCaddieStat">One of the two that the caddie helps with.</param>
/// <param name="AssignedPoints">The points that the caddie already gives.</param>
/// <param name="AddedPoints">The additional points that it would give.</param>
readonly record struct CaddieStatBreakdown(bool IsCaddieStat, int AssignedPoints, int AddedPoints, int GolferPoints, int BuffPoints);
