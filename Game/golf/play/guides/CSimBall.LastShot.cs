using System.Numerics;

namespace Plumefrolic;

/// <content>The path and the lengths of the last shot, for comparison with the next one.</content>
public sealed partial class CSimBall
{
    const float TrailWidth = 0.26f;

    /// <summary>The number of trace samples between two points of the trail.</summary>
    const int SamplesPerPoint = 20;

    static readonly Color TrailColor = Color.Parse("193F89"), CoreColor = Color.Parse("295EB4").WithAlpha(0.5f);

    /// <summary>The distances in metres that the ball flew and rolled, and the position in the air for a label.</summary>
    public readonly record struct ShotLengths(float Carry, float Run, Vector3 LabelPosition);

    static CPhysics Physics => CPhysics.Instance;

    /// <summary>Null before the first shot.</summary>
    public static ShotLengths? GetDistance()
    {
        int lastIndex = Physics.m_nBallTraceOffset;
        if (lastIndex == 0) return null;
        (Vector3 start, Vector3 landing, Vector3 stop) =
            (Physics.m_sBallPosRecord[0], Physics.GetFirstTerrainBoundPos(), Physics.m_sBallPosRecord[lastIndex]);
        int landingIndex = Physics.m_nBallTerrainBoundCount > 0 ? Physics.m_nBallTerrainBoundIndexRecord[0] : 0;
        return new ShotLengths(CUtil.GetDistXZ(start, landing), CUtil.GetDistXZ(landing, stop),
            Physics.m_sBallPosRecord[landingIndex > SamplesPerPoint ? landingIndex - SamplesPerPoint : lastIndex / 2]);
    }

    /// <summary>
    /// The ball's path as a ribbon with a brighter core, which stays when the next shot begins; null before the first shot.
    /// </summary>
    public static Mesh? GetCurrentShotTrailMesh()
    {
        int lastIndex = Physics.m_nBallTraceOffset;
        if (lastIndex == 0) return null;
        var ribbon = new QuadMesh("trail mesh");
        AddPath(ribbon, lastIndex, TrailWidth, TrailColor);
        AddPath(ribbon, lastIndex, TrailWidth / 2f, CoreColor);
        ribbon.Show();
        return ribbon.Mesh;
    }

    static void AddPath(QuadMesh ribbon, int lastIndex, float width, Color color)
    {
        for (int i = 0; i < lastIndex; i += SamplesPerPoint)
            ribbon.AddStrip(Physics.m_sBallPosRecord[i], Physics.m_sBallPosRecord[Math.Min(i + SamplesPerPoint, lastIndex)], width, color,
                color);
    }
}
