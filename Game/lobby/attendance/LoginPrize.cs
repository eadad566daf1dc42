namespace Plumefrolic;

/// <summary>What a day on a board brings.</summary>
/// <param name="IsSpecial">Worth waiting for.</param>
public readonly record struct LoginPrize(int Day, eITEM_TYPE Type, int Id, int Count, bool IsSpecial);
