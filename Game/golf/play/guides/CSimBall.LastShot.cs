using System.Numerics;

namespace Plumefrolic;

/// <content>The path and the lengths of the last shot, for comparison with the next one.</content>
public sealed partial class CSimBall
{
    const float TrailWidth = 0.26f;

    /// <summary>The number of trace samples between two points of the trail.</summary>
    const int Stride = 20;

    static readonly Color Trail = Color.Parse("193F89"), Core = Color.Parse("295EB4").WithAlpha(0.5f);

    /// <summary>The distances in metres that the ball flew and rolled, and the position in the air for a label.</summary>
    public readonly record struct ShotLengths(float Carry, float Run, Vector3 Label);

    static CPhysics Shot => CPhysics.Instance;

    /// <summary>Null before the first shot.</summary>
    public static ShotLengths? GetDistance()
    {
        int end = Shot.m_nBallTraceOffset;
        if (end == 0) return null;
        (Vector3 start, Vector3 landed, Vector3 stop) =
            (Shot.m_sBallPosRecord[0], Shot.GetFirstTerrainBoundPos(), Shot.m_sBallPosRecord[end]);
        int bounce = Shot.m_nBallTerrainBoundCount > 0 ? Shot.m_nBallTerrainBoundIndexRecord[0] : 0;
        return new ShotLengths(CUtil.GetDistXZ(start, landed), CUtil.GetDistXZ(landed, stop),
            Shot.m_sBallPosRecord[bounce > Stride ? bounce - Stride : end / 2]);
    }

    /// <summary>
    /// The ball's path as a ribbon with a brighter core, which stays when the next shot begins; null before the first shot.
    /// </summary>
    public static Mesh? GetCurrentShotTrailMesh()
    {
        int end = Shot.m_nBallTraceOffset;
        if (end == 0) return null;
        var ribbon = new QuadMesh("trail mesh");
        AddPath(ribbon, end, TrailWidth, Trail);
        AddPath(ribbon, end, TrailWidth / 2f, Core);
        ribbon.Show();
        return ribbon.Mesh;
    }

    static void AddPath(QuadMesh ribbon, int end, float width, Color color)
    {
        for (int i = 0; i < end; i += Stride)
            ribbon.AddStrip(Shot.m_sBallPosRecord[i], Shot.m_sBallPosRecord[Math.Min(i + Stride, end)], width, color, color);
    }
}
