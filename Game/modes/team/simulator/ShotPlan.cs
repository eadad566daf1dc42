namespace Q4;

/// <summary>The impact, distance and club of a stroke that is neither a tee shot nor a putt, before its end is known.</summary>
/// <param name="Distance">Metres.</param>
/// <param name="Club">Its short name.</param>
readonly record struct ShotPlan(eIMPACT_ZONE Impact, float Distance, string Club);
