using System.Numerics;
using static Plumefrolic.BallMaths;
using static pv.CConst;

namespace Plumefrolic;

/// <content>The cups. They only exist as numbers, not as holes in the ground: the ball simulator lets the ball drop.</content>
public sealed partial class CTerrain
{
    readonly Dictionary<int, Vector3> m_sHolePosDic = [];
    readonly Dictionary<Vector3, float> m_fHoleRadiusDic = [];
    Vector3 _holePos;
    float m_fHoleHeightOut;
    int m_nMultiHoleCount;

    /// <summary>The cup of the hole being played.</summary>
    public Vector3 m_sHolePos => _holePos;

    /// <summary>The cup's width relative to the usual one.</summary>
    public float HoleRatio { get; private set; } = 1f;

    /// <summary>Whether the green has several cups.</summary>
    public bool UseMultiHole { get; private set; }

    /// <summary>The number of the current cup, from 1 to 6.</summary>
    public byte mHoleCupNumber;

    public Vector3 GetHolePos() => _holePos;

    public Vector3 GetHolePos(int cupNumber) => UseMultiHole && m_sHolePosDic.TryGetValue(cupNumber, out Vector3 cup) ? cup : _holePos;

    /// <summary>The cup nearest to a ball.</summary>
    public Vector3 GetHolePos(Vector3 ballpos)
    {
        if (!UseMultiHole) return _holePos;
        return FindNearestHole(ballpos, out Vector3 cup) > 0 ? cup : Vector3.Zero;
    }

    /// <summary>On a green with several cups, each golfer plays to the one nearest to the ball.</summary>
    public void SelectNearestCup(Vector3 ballpos)
    {
        if (!UseMultiHole) return;
        _holePos = GetHolePos(ballpos);
        m_fHoleHeightOut = _holePos.Y;
    }

    public int GetNearestHoleNumber(Vector3 ballpos)
    {
        int number = UseMultiHole ? FindNearestHole(ballpos, out _) : 0;
        return number > 0 ? number : mHoleCupNumber;
    }

    int FindNearestHole(Vector3 ballpos, out Vector3 nearest)
    {
        (int number, float best) = (0, 999f);
        nearest = default;
        for (int i = 1; i <= m_nMultiHoleCount; i++)
        {
            if (!m_sHolePosDic.TryGetValue(i, out Vector3 cup)) continue;
            float distance = DistanceXZ(cup, ballpos);
            if (distance < best) (number, best, nearest) = (i, distance, cup);
        }
        return number;
    }

    public float GetHoleRadius(Vector3 cup) =>
        HOLE_RADIUS * (UseMultiHole && m_fHoleRadiusDic.TryGetValue(cup, out float ratio) ? ratio : HoleRatio);

    public float GetHoleInnerRadius(Vector3 cup) => UseMultiHole ? GetHoleRadius(cup) - 0.005f : HOLE_RADIUS_INNER * HoleRatio;

    public float GetHoleOuterRadius(Vector3 cup) => UseMultiHole ? GetHoleRadius(cup) + 0.03f : HOLE_RADIUS_OUTER * HoleRatio;

    /// <summary>The distance from a cup within which the cup's own shape replaces the ground.</summary>
    public float GetHoleRadiusArtifitialPhysics(Vector3 cup) => GetHoleOuterRadius(cup);

    /// <summary>The height of the cup's floor.</summary>
    public float GetHoleHeightIn() => GetHoleHeightIn(_holePos);

    public float GetHoleHeightIn(Vector3 cup) => cup.Y - HOLE_DEPTH;

    /// <summary>The height of the cup's rim.</summary>
    public float GetHoleHeightOut() => m_fHoleHeightOut;

    /// <summary>The height of the rim on the far side of the cup, seen from the ball.</summary>
    public float GetHoleHeightOut(Vector3 ballpos)
    {
        Vector3 cup = GetHolePos(ballpos);
        if ((ballpos - cup).LengthSquared() < 1e-10f) return UseMultiHole ? cup.Y : m_fHoleHeightOut;
        return GetTerrainHeight(cup + UnitXZ(cup - ballpos) * (GetHoleRadius(cup) + 0.02f));
    }
}
