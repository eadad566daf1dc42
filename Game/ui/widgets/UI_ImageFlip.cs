using System.Numerics;

namespace Plumefrolic;

/// <summary>Mirrors its object. A second flip restores it.</summary>
public sealed class UI_ImageFlip : Component
{
    public void ImageFlipHorizontal(bool flipMode) => Transform.LocalScale = new Vector3(flipMode ? -1f : 1f, 1f, 1f);

    public void ImageFlipVertical(bool flipMode) => Transform.LocalScale = new Vector3(1f, flipMode ? -1f : 1f, 1f);
}
