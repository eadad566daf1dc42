namespace Plumefrolic;

/// <summary>A zoom while the camera watches a ball.</summary>
/// <param name="FieldOfView">The final field of view in degrees.</param>
/// <param name="Stiffness">The speed.</param>
/// <param name="AfterStrike">Whether to wait until the ball is struck.</param>
readonly record struct Zoom(float FieldOfView, float Stiffness, bool AfterStrike = false);
