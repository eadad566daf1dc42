namespace Plumefrolic;

/// <summary>A zoom while the camera watches a ball.</summary>
/// <param name="To">The final field of view in degrees.</param>
/// <param name="Spring">The speed.</param>
/// <param name="AfterStrike">Whether to wait until the ball is struck.</param>
readonly record struct Zoom(float To, float Spring, bool AfterStrike = false);
