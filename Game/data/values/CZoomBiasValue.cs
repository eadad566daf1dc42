using System.Numerics;

namespace Plumefrolic;

/// <summary>How a golfer's size changes the view: camera positions are divided by it.</summary>
public sealed class CZoomBiasValue
{
    [ExcelKey("CHARACTER")] public eCHAR_TYPE CHARACTER;
    [ExcelKey("ZOOM_IN_BIAS")] public Vector3 ZOOM_IN_BIAS;
    [ExcelKey("ZOOM_OUT_BIAS")] public Vector3 ZOOM_OUT_BIAS;
    [ExcelKey("ZOOM_START_BIAS")] public float ZOOM_START_BIAS;
}
