using System.Numerics;

namespace Plumefrolic;

/// <content>The places that a hole's author has marked.</content>
public sealed partial class CTerrain
{
    /// <summary>The markers of the course itself. A story's act may bring its own under its number.</summary>
    const string POSITION_KEY_WORD = "Original";

    readonly Vector3[] m_sExtraHolePos = new Vector3[CConst.MAX_EXTRAHOLEPOS_COUNT];
    int m_nExtraHolePosCount;
    sGAME_NOT_EXTRA_TIME_HOLE_INFO playOff = new();

    /// <summary>What a tee shot aims at on a hole that bends; zero on a straight one.</summary>
    Vector3 m_sIPPosTee;

    SceneObject? m_SimulationRoot;

    static Transform? GetPositions(string root)
    {
        if (SceneObject.Find("/" + root) is not { } places) return null;
        return (places.Child($"{Story.CurActInstance.mID}") ?? places.Child(POSITION_KEY_WORD))?.Transform;
    }

    /// <summary>A tee or cup by its name. A story's act marks only those that it moves.</summary>
    static Transform? GetPosition(string root, string name) =>
        GetPositions(root)?.Find(name) ?? SceneObject.Find("/" + root)?.Child(POSITION_KEY_WORD)?.Transform.Find(name);

    /// <summary>The number of tees of the hole.</summary>
    public int CurHoleTShotPositionCount => GetPositions("Teeposition")?.ChildCount ?? 0;

    public int GetTeeNumber() => mCurHole?.mTee ?? 1;

    /// <summary>Where the golfers of an award ceremony stand.</summary>
    public Transform? GetAwardTransform(int index) =>
        SceneObject.Find("/ROUNDRESULT_POS")?.Transform is { } stage && index < stage.ChildCount ? stage.Child(index) : null;

    public int GetExtraHolePosCount() => m_nExtraHolePosCount;

    /// <summary>Where the shots of a play-off start, counted from 1; the tee where the hole has no such place.</summary>
    public Vector3 GetExtraHolePos(int index) =>
        index >= 1 && index <= m_nExtraHolePosCount ? m_sExtraHolePos[index - 1] : m_sTShotPos;

    /// <summary>
    /// A match that is level is decided by one stroke. A long hole is then played from before its green, as if the strokes up to there had
    /// been played.
    /// </summary>
    public void StartPlayOff(sGAME_NOT_EXTRA_TIME_HOLE_INFO start) => playOff = start;

    /// <summary>Null on ordinary holes.</summary>
    public sGAME_NOT_EXTRA_TIME_HOLE_INFO? PlayOff => IsExtraHole() ? playOff : null;

    /// <summary>Where the hole begins: its tee, or the place of a play-off.</summary>
    public Vector3 StartPosition => GetExtraHolePos(Math.Min(playOff.extraTimeStartShotPos, m_nExtraHolePosCount));

    /// <summary>How many strokes the place of a play-off spares.</summary>
    public int SparedStrokes => StartPosition == m_sTShotPos ? 0 : playOff.startShotCnt;

    /// <summary>
    /// What a shot first aims at: the bend of the hole from the tee, else the cup. Who can't reach it and still stands near the tee aims at
    /// where the skill boxes lie.
    /// </summary>
    /// <param name="carry">How far the golfer hits, in metres.</param>
    public Vector3 GetIPPos(CPlayer golfer, float carry, bool teeShot)
    {
        const float NearTee = 100f, LeastWay = 40f;
        Vector3 ball = golfer.m_sBallSourcePosition;
        if (teeShot && m_sIPPosTee != Vector3.Zero) return m_sIPPosTee;
        float toCup = BallMaths.DistanceXZ(ball, _holePos);
        if (carry >= toCup || !m_sSkillFieldEventPos.TryGetValue(golfer, out Vector3 box) || box == Vector3.Zero) return _holePos;
        bool onTheWay = BallMaths.DistanceXZ(box, _holePos) < toCup && BallMaths.DistanceXZ(box, ball) > LeastWay;
        return onTheWay && BallMaths.DistanceXZ(ball, m_sTShotPos) <= NearTee ? box : _holePos;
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
        if (SceneObject.Find("/SUDDENDEATH_POS")?.Transform is not { } places) return;
        while (m_nExtraHolePosCount < m_sExtraHolePos.Length && FindNumbered(places, m_nExtraHolePosCount + 1) is { } place)
            m_sExtraHolePos[m_nExtraHolePosCount++] = GetBallPosition(place.Position);
    }

    static Transform? FindNumbered(Transform places, int number)
    {
        foreach (Transform place in places.Children)
            if (place.Object.Name.EndsWith($"({number})", StringComparison.Ordinal)) return place;
        return null;
    }

    /// <summary>Where a ball lies that is put down at a place.</summary>
    public Vector3 GetBallPosition(Vector3 place) =>
        GetTerrainInfo(place, out float height, out Vector3 normal, out _, out _)
            ? place with { Y = height + CConst.BALL_RADIUS / normal.Y } : place;

    /// <summary>Takes away what only helped with the strokes already played.</summary>
    public static void HideHelpObject(int shotCount)
    {
        for (int i = 1; i < shotCount; i++)
            if (SceneObject.Find($"Hide_{i}") is { } help)
                foreach (Renderer renderer in help.GetAllBelow<Renderer>(hidden: true)) renderer.Enabled = false;
    }
}
