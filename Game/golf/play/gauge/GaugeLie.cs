namespace Plumefrolic;

/// <summary>The lie as the gauge treats it, and the shares of its penalties that the golfer compensates for, from 0 to 1.</summary>
/// <param name="High">For the good zones.</param>
/// <param name="Low">For the others.</param>
/// <param name="Speed">For the cursor.</param>
public readonly record struct GaugeLie(eTERRAIN_TYPE Type, float High, float Low, float Speed);
