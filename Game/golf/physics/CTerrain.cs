using System.Numerics;

namespace Plumefrolic;

/// <summary>The course of the current hole: its ground and objects, the cup, the wind and the stage.</summary>
public sealed partial class CTerrain : Singleton<CTerrain>
{
    /// <summary>The height of ground that doesn't exist.</summary>
    public const float INVALID_HEIGHT = -999f;

    /// <summary>Higher than anything on a course.</summary>
    const float HIGHEST_HEIGHT_FOR_RAYCAST = 2000f;

    public static readonly Vector3 INVALID_POSITION = new(10000f, 10000f, 10000f);

    /// <summary>The ball's position for the tee shot.</summary>
    public Vector3 m_sTShotPos;
}
