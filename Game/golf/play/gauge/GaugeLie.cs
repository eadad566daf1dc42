namespace Plumefrolic;

/// <summary>The lie as the gauge treats it, and the fractions of its penalties that the golfer compensates for.</summary>
/// <param name="High">For the good zones.</param>
/// <param name="Low">For the others.</param>
/// <param name="Speed">For the cursor.</param>
public readonly record struct GaugeLie(eTERRAIN_TYPE Type, float High, float Low, float Speed);
