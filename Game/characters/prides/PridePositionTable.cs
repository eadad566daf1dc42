using System.Numerics;

namespace Q4;

/// <summary>The position of a trophy relative to a golfer who faces z, either away from the caddie or on its side.</summary>
public sealed class PridePositionTable
{
    [ExcelKey("CHARACTER_TYPE")] public eCHAR_TYPE characterType;
    [ExcelKey("NORMAL_POSITION")] public float[] normalPosition = [0f, 0f, 0f];
    [ExcelKey("MIRROR_POSITION")] public float[] mirrorPosition = [0f, 0f, 0f];
    [ExcelKey("BASE_SCALE")] public float[] baseScale = [1f, 1f, 1f];

    public Vector3 GetPosition(bool isMirrored) => new(isMirrored ? mirrorPosition : normalPosition);

    public Vector3 Scale => new(baseScale);
}
