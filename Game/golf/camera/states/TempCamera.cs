namespace Plumefrolic;

/// <summary>Keeps the camera where it is while something else controls the view.</summary>
sealed class TempCamera : CameraBaseState;
