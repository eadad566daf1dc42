namespace Q4;

/// <summary>How a stroke from anywhere but tee and green is hit, before it is known where it ends.</summary>
/// <param name="Distance">Metres.</param>
/// <param name="Club">Its short name.</param>
readonly record struct ShotPlan(eIMPACT_ZONE Impact, float Distance, string Club);
