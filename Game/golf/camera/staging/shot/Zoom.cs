namespace Plumefrolic;

/// <summary>The picture draws nearer while a ball is watched.</summary>
/// <param name="To">The field of view that it comes to, in degrees.</param>
/// <param name="Spring">How fast.</param>
/// <param name="AfterStrike">It waits until the ball is struck.</param>
readonly record struct Zoom(float To, float Spring, bool AfterStrike = false);
