using System.Numerics;

namespace Plumefrolic;

/// <summary>The trail of a rolling ball: a groove in the sand, or a line in the dew on the green.</summary>
public sealed class CBallTrail : SingletonMono<CBallTrail>
{
    const float HALFTHICKNESS = 0.05f;

    /// <summary>The trail's texture repeats after this many metres.</summary>
    const float TILELENGTH = 0.3f;
    const float AboveGround = 0.012f;
    const float SHADEALPHA = 0.4f;
    const float FADEOUTTIME = 1f;

    /// <summary>For another player's ball, seconds after which each piece starts to fade.</summary>
    const float OBSERVESHOWTIME = 1f;
    const float OBSERVEFADETIME = 1f;

    /// <summary>Metres around the cup without a trail, which would hide it.</summary>
    const float CupClearance = 0.2f;

    /// <param name="Distance">Metres from the start of the trail.</param>
    /// <param name="Strength">The trail's opacity at this point: faint in the shade, and 0 at the cup.</param>
    readonly record struct TracePoint(Vector3 Position, Vector3 Normal, float Distance, float Strength, float Time);

    /// <summary>With room for the frames of a long putt.</summary>
    readonly List<TracePoint> points = new(256);
    readonly QuadMesh mesh = new("BallTrail");
    MeshRenderer renderer = null!;
    Material? sand;
    Material? dew;
    int lastSample;
    float fade;
    bool isWatched;

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        renderer = mesh.AddRenderer(Object);
        string scene = CEngine.Instance?.m_tSceneName ?? "";
        if (scene.Length >= 3) sand = Assets.Load<Material>("Effects/EFF_BUNKERSANDLINE_" + scene[1..3]); // each course has its own texture
        dew = Assets.Load<Material>("Effects/greenline");
        Enable(false);
    }

    /// <summary>Clears the last shot's trail and prepares the next.</summary>
    public void Enable(bool enable)
    {
        points.Clear();
        (lastSample, fade, renderer.Enabled) = (0, 0f, enable);
        mesh.Clear();
        mesh.Show();
    }

    /// <summary>Extends the trail with the visible ball, while it rolls through sand or, for a putt, across the green.</summary>
    public void MakeTrail(CPlayer golfer)
    {
        CPhysics physics = CPhysics.Instance;
        int currentSample = physics.GetCurTraceOffset();
        if (!renderer.Enabled || currentSample <= lastSample) return;
        lastSample = currentSample;
        isWatched = !golfer.m_bMyPlayer;
        bool green = golfer.IsPutting() && physics.IsGreenRollState();
        if (!green && !physics.IsBunkerRollState()) return;
        if (points.Count == 0 && (green ? dew : sand) is { } ground) renderer.Materials = [ground];
        AddVertex(physics.m_sBallPosRecord[currentSample] with { Y = physics.m_fHeightRecord[currentSample] + AboveGround },
            physics.GetCurTerrainNormal());
        UpdateMesh();
    }

    void AddVertex(Vector3 point, Vector3 normal)
    {
        CTerrain terrain = CTerrain.Instance;
        float distanceToCup = CUtil.GetDistXZ(point, terrain.GetHolePos());
        float strength = Math.Clamp((distanceToCup - CupClearance) * 50f, 0f, 1f) * (terrain.IsShadePosition(point) ? SHADEALPHA : 1f);
        float distance = points.Count == 0 ? 0f : points[^1].Distance + Vector3.Distance(points[^1].Position, point);
        points.Add(new TracePoint(point, normal, distance, strength, Clock.Time));
    }

    void UpdateMesh()
    {
        mesh.Clear();
        for (int i = 1; i < points.Count; i++)
        {
            Vector3 forward = BallMaths.UnitXZ(points[i].Position - points[i - 1].Position);
            if (forward != Vector3.Zero) mesh.AddBandPiece(EdgeAt(i - 1, forward), EdgeAt(i, forward));
        }
        mesh.Show();
    }

    /// <summary>Aligns the trail with the slope of the ground.</summary>
    QuadMesh.BandEdge EdgeAt(int index, Vector3 forward)
    {
        TracePoint point = points[index];
        Vector3 side = Vector3.Normalize(Vector3.Cross(point.Normal, forward)) * HALFTHICKNESS;
        return new QuadMesh.BandEdge(point.Position + side, point.Position - side, point.Distance / TILELENGTH, ColorAt(index));
    }

    /// <summary>The trail fades at both ends.</summary>
    Rgba ColorAt(int index)
    {
        if (index == 0 || index == points.Count - 1) return Color.White.WithAlpha(0f);
        TracePoint point = points[index];
        float visibility = fade > 0f ? fade / FADEOUTTIME : 1f;
        if (isWatched) visibility *= Math.Clamp((point.Time + OBSERVESHOWTIME + OBSERVEFADETIME - Clock.Time) / OBSERVEFADETIME, 0f, 1f);
        return Color.White.WithAlpha(point.Strength * visibility);
    }

    public void FadeOut()
    {
        if (fade <= 0f && points.Count > 0) fade = FADEOUTTIME;
    }

    protected override void OnLateFrame()
    {
        if (points.Count == 0 || fade <= 0f && !isWatched) return;
        if (fade > 0f)
        {
            fade -= Clock.Delta;
            if (fade <= 0f) points.Clear();
        }
        UpdateMesh();
    }
}
