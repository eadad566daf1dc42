namespace Plumefrolic;

/// <summary>The zoom limits for a golfer in the player's own room.</summary>
public sealed class CARZoomValue
{
    [ExcelKey("MIN_ZOOM")] public float MIN_ZOOM = 1f;
    [ExcelKey("MAX_ZOOM")] public float MAX_ZOOM = 1f;
}
