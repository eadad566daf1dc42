using System.Numerics;

namespace Plumefrolic;

/// <summary>The course of the hole being played: what lies where, the cup, the wind, the stage it belongs to.</summary>
public sealed partial class CTerrain : Singleton<CTerrain>
{
    /// <summary>The height of ground that doesn't exist.</summary>
    public const float INVALID_HEIGHT = -999f;

    /// <summary>Above everything that a course may hold.</summary>
    const float HIGHEST_HEIGHT_FOR_RAYCAST = 2000f;

    public static readonly Vector3 INVALID_POSITION = new(10000f, 10000f, 10000f);

    /// <summary>Where the ball of a tee shot lies.</summary>
    public Vector3 m_sTShotPos;
}
