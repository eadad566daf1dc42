namespace Plumefrolic;

/// <summary>How far the view of a golfer in the player's own room may zoom.</summary>
public sealed class CARZoomValue
{
    [ExcelKey("MIN_ZOOM")] public float MIN_ZOOM = 1f;
    [ExcelKey("MAX_ZOOM")] public float MAX_ZOOM = 1f;
}
