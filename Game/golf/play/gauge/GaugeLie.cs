namespace Plumefrolic;

/// <summary>How the gauge sees the ball's lie, and how much of a bad lie the golfer makes good again, as shares from 0 to 1.</summary>
/// <param name="High">For the good zones.</param>
/// <param name="Low">For the others.</param>
/// <param name="Speed">For the cursor.</param>
public readonly record struct GaugeLie(eTERRAIN_TYPE Type, float High, float Low, float Speed);
