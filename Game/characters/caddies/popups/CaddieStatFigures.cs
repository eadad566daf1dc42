namespace Plumefrolic;

/// <summary>Where a stat comes from, in whole points.</summary>
/// <param name="IsOwn">One of the two that the caddie helps with.</param>
/// <param name="Kept">What the caddie gives already.</param>
/// <param name="Placed">What it would give besides.</param>
readonly record struct CaddieStatFigures(bool IsOwn, int Kept, int Placed, int Golfer, int Buffs);
