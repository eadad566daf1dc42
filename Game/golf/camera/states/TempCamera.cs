namespace Plumefrolic;

/// <summary>Holds the eye where it is, while something else shows the picture.</summary>
sealed class TempCamera : CameraBaseState;
