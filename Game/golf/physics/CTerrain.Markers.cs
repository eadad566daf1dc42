using System.Numerics;

namespace Plumefrolic;

/// <content>The places that are marked on a hole.</content>
public sealed partial class CTerrain
{
    /// <summary>The course's own markers. A story act may have others, named after its number.</summary>
    const string POSITION_KEY_WORD = "Original";

    readonly Vector3[] m_sExtraHolePos = new Vector3[CConst.MAX_EXTRAHOLEPOS_COUNT];
    int m_nExtraHolePosCount;
    sGAME_NOT_EXTRA_TIME_HOLE_INFO playOff = new();

    /// <summary>The point that a tee shot aims at if the hole bends; zero for a straight hole.</summary>
    Vector3 m_sIPPosTee;

    SceneObject? m_SimulationRoot;

    static Transform? GetPositions(string root)
    {
        if (SceneObject.Find("/" + root) is not { } markers) return null;
        return (markers.FindChild($"{Story.CurActInstance.mID}") ?? markers.FindChild(POSITION_KEY_WORD))?.Transform;
    }

    /// <summary>Finds a tee or cup by name. A story act only marks those that it moves.</summary>
    static Transform? GetPosition(string root, string name) =>
        GetPositions(root)?.Find(name) ?? SceneObject.Find("/" + root)?.FindChild(POSITION_KEY_WORD)?.Transform.Find(name);

    /// <summary>The number of tees of the hole.</summary>
    public int CurHoleTShotPositionCount => GetPositions("Teeposition")?.ChildCount ?? 0;

    public int GetTeeNumber() => mCurHole?.mTee ?? 1;

    /// <summary>Where the golfers of an award ceremony stand.</summary>
    public Transform? GetAwardTransform(int index) =>
        SceneObject.Find("/ROUNDRESULT_POS")?.Transform is { } stage && index < stage.ChildCount ? stage.Child(index) : null;

    public int GetExtraHolePosCount() => m_nExtraHolePosCount;

    /// <summary>The place where a play-off starts, counted from 1; the tee if the hole has no such place.</summary>
    public Vector3 GetExtraHolePos(int index) =>
        index >= 1 && index <= m_nExtraHolePosCount ? m_sExtraHolePos[index - 1] : m_sTShotPos;

    /// <summary>
    /// A single stroke decides a tied match. On a long hole, the play-off starts near the green, as if the earlier strokes had been played.
    /// </summary>
    public void StartPlayOff(sGAME_NOT_EXTRA_TIME_HOLE_INFO start) => playOff = start;

    /// <summary>Null on ordinary holes.</summary>
    public sGAME_NOT_EXTRA_TIME_HOLE_INFO? PlayOff => IsExtraHole() ? playOff : null;

    /// <summary>Where play on this hole starts: at the tee, or at the place for a play-off.</summary>
    public Vector3 StartPosition => GetExtraHolePos(Math.Min(playOff.extraTimeStartShotPos, m_nExtraHolePosCount));

    /// <summary>The number of strokes that count as played at the start of a play-off.</summary>
    public int SkippedStrokes => StartPosition == m_sTShotPos ? 0 : playOff.startShotCnt;

    /// <summary>
    /// The initial aim of a shot: from the tee the bend of the hole, otherwise the cup. A golfer near the tee who can't reach the cup aims
    /// at the place of the skill box.
    /// </summary>
    /// <param name="carry">How far the golfer hits, in metres.</param>
    public Vector3 GetIPPos(CPlayer golfer, float carry, bool teeShot)
    {
        const float MaxTeeDistance = 100f, MinBoxDistance = 40f;
        Vector3 ball = golfer.m_sBallSourcePosition;
        if (teeShot && m_sIPPosTee != Vector3.Zero) return m_sIPPosTee;
        float toCup = BallMaths.DistanceXZ(ball, _holePos);
        if (carry >= toCup || !m_sSkillFieldEventPos.TryGetValue(golfer, out Vector3 box) || box == Vector3.Zero) return _holePos;
        bool onTheWay = BallMaths.DistanceXZ(box, _holePos) < toCup && BallMaths.DistanceXZ(box, ball) > MinBoxDistance;
        return onTheWay && BallMaths.DistanceXZ(ball, m_sTShotPos) <= MaxTeeDistance ? box : _holePos;
    }

    /// <summary>The line that a computer golfer's trial shots follow.</summary>
    public Transform? GetSimulationLineRoot(int index)
    {
        if (m_SimulationRoot == null) m_SimulationRoot = SceneObject.Find("simulation_line");
        return m_SimulationRoot?.Transform is { } root && index >= 0 && index < root.ChildCount ? root.Child(index) : null;
    }

    void ReadMarkers()
    {
        m_sIPPosTee = SceneObject.Find("waypoint_a")?.Transform.Position ?? Vector3.Zero;
        (m_nExtraHolePosCount, playOff) = (0, new());
        if (SceneObject.Find("/SUDDENDEATH_POS")?.Transform is not { } markers) return;
        while (m_nExtraHolePosCount < m_sExtraHolePos.Length && FindNumberedMarker(markers, m_nExtraHolePosCount + 1) is { } marker)
            m_sExtraHolePos[m_nExtraHolePosCount++] = GetBallPosition(marker.Position);
    }

    static Transform? FindNumberedMarker(Transform markers, int number)
    {
        foreach (Transform marker in markers.Children)
            if (marker.Object.Name.EndsWith($"({number})", StringComparison.Ordinal)) return marker;
        return null;
    }

    /// <summary>Where a ball lies if it is placed here.</summary>
    public Vector3 GetBallPosition(Vector3 point) =>
        GetTerrainInfo(point, out float height, out Vector3 normal, out _, out _)
            ? point with { Y = height + CConst.BALL_RADIUS / normal.Y } : point;

    /// <summary>Hides the help objects for strokes that were already played.</summary>
    public static void HideHelpObject(int shotCount)
    {
        for (int i = 1; i < shotCount; i++)
            if (SceneObject.Find($"Hide_{i}") is { } help)
                foreach (Renderer renderer in help.GetAllInChildren<Renderer>(includeHidden: true)) renderer.Enabled = false;
    }
}
