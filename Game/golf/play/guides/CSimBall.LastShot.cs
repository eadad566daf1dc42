using System.Numerics;

namespace Plumefrolic;

/// <content>What there is to see and tell of the shot played last, to be compared with the next.</content>
public sealed partial class CSimBall
{
    const float TrailWidth = 0.26f;

    /// <summary>Samples of the flight between two points of the trail.</summary>
    const int Stride = 20;

    static readonly Color Trail = Color.Parse("193F89"), Core = Color.Parse("295EB4").WithAlpha(0.5f);

    /// <summary>How far the ball flew and ran over the ground in metres, and the place in the air for a label.</summary>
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
    /// The ball's way as a ribbon with a lighter core, which stays when the next shot begins; null before the first shot.
    /// </summary>
    public static Mesh? GetCurrentShotTrailMesh()
    {
        int end = Shot.m_nBallTraceOffset;
        if (end == 0) return null;
        var ribbon = new QuadMesh("trail mesh");
        AddWay(ribbon, end, TrailWidth, Trail);
        AddWay(ribbon, end, TrailWidth / 2f, Core);
        ribbon.Show();
        return ribbon.Mesh;
    }

    static void AddWay(QuadMesh ribbon, int end, float width, Color color)
    {
        for (int i = 0; i < end; i += Stride)
            ribbon.AddStrip(Shot.m_sBallPosRecord[i], Shot.m_sBallPosRecord[Math.Min(i + Stride, end)], width, color, color);
    }
}
