using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Shows where the aimed shot would go: its way through the air, the place of its first bounce, and of a putt the first part. It follows the
/// aim at once; a light runs along the way from the ball to the landing. With the right help it also shows the run to where the ball will
/// rest.
/// </summary>
public sealed partial class CSimBall : SingletonMono<CSimBall>
{
    /// <summary>The light runs so much faster than the ball, then rests before it starts anew.</summary>
    const float RunSpeed = 10f;
    const float Rest = 1f;
    const int LightLength = 7;

    // What lies on the ground keeps its width on the screen, but for these bounds in metres.
    const float GroundWidth = 0.003f;
    const float ThinnestGround = 0.035f;
    const float WidestGround = 0.6f;

    /// <summary>The run is seen from afar, and lies clear of the grass.</summary>
    const float RunHeight = 0.08f;

    const float AboveGround = 0.02f;

    static readonly Color Way = Color.Parse("FFFBEF").WithAlpha(0.75f);
    static readonly Color Light = Color.Parse("FFE372").WithAlpha(0.95f);
    static readonly Color SkillWay = Color.Parse("C6A8F5").WithAlpha(0.85f);

    readonly ShotForecast forecast = new();
    readonly QuadMesh ground = new("GroundWay");

    /// <summary>Of a putt the first part, of a shot the run.</summary>
    readonly List<(Vector3 Place, Rgba Color)> groundWay = [];
    LineRenderer way = null!;
    LineRenderer wayToWormHole = null!;
    LineRenderer light = null!;
    MeshRenderer groundLook = null!;
    bool enabledAtAll;
    float time;

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        way = MakeLine("ShotWay");
        wayToWormHole = MakeLine("ShotWayToWormHole");
        light = MakeLine("ShotLight");
        groundLook = ground.ShowOn(Object);
        StopSimulation();
    }

    LineRenderer MakeLine(string name)
    {
        var owner = new SceneObject(name);
        owner.Transform.SetParent(Transform, keepWorld: false);
        return owner.Add<LineRenderer>();
    }

    /// <summary>Whether it follows the present aim. After <see cref="StopSimulation"/> it must be started again.</summary>
    public bool IsEnable() => enabledAtAll;

    /// <summary>Where the aimed shot would first touch something if nothing went wrong.</summary>
    public Vector3 GetNonErrorFirstBoundPosition() => forecast.FirstBound;

    /// <summary>Plays the golfer's aimed shot and shows its way.</summary>
    /// <param name="miniputtingguidelength">Metres of a putt that are shown.</param>
    public void StartSimulation(Vector3 target, float miniputtingguidelength)
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer) return;
        Foresee(golfer, target);
        enabledAtAll = true;
        if (golfer.IsPutting()) ShowPutt(miniputtingguidelength);
        else ShowFlight(golfer);
        Target.Instance?.EnableFirstBound(!golfer.IsPutting(), forecast.FirstBound, forecast.BeforeBound);
        if (forecast.IsRestKnown) Target.Instance?.EnableFirstDropRound(true, forecast.Run[^1]);
        Refresh();
    }

    /// <summary>Only finds out where the shot lands, and tells the simulator: bubble and jelly wait there.</summary>
    public void Foresee(CPlayer golfer, Vector3 target)
    {
        forecast.Play(golfer, target, golfer.DoUsedDropZoneGuide() ? float.PositiveInfinity : golfer.GetAbility(eABILITY_EFFECT.DROPZONEGUIDEEFFECT));
        CPhysics.Instance.m_sBubblePosition = forecast.FirstBound;
        CPhysics.Instance.m_sJellyPosition = forecast.Jelly;
    }

    void ShowFlight(CPlayer golfer)
    {
        ShowRun();
        way.Points.Clear();
        way.Points.AddRange(forecast.Way);
        wayToWormHole.Points.Clear();
        wayToWormHole.Points.AddRange(forecast.BeforeWormHole);
        wayToWormHole.StartColor = wayToWormHole.EndColor = SkillWay;
        way.StartColor = Way.WithAlpha(0.2f);
        way.EndColor = golfer.IsSkillUse() ? SkillWay : Way;
        (light.StartColor, light.EndColor) = (Light.WithAlpha(0f), Light);
    }

    /// <summary>Bounces are drawn flat: what counts is where the ball goes.</summary>
    void ShowRun()
    {
        groundWay.Clear();
        foreach (Vector3 point in forecast.Run) groundWay.Add((OnTerrain(point), Way));
    }

    static Vector3 OnTerrain(Vector3 ball) => CTerrain.Instance.GetTerrainHeightPosition(ball) + Vector3.UnitY * RunHeight;

    void ShowPutt(float length)
    {
        way.Points.Clear();
        wayToWormHole.Points.Clear();
        groundWay.Clear();
        float passed = 0f;
        for (int i = 0; i < forecast.Way.Count && passed < length; i++)
        {
            Vector3 place = OnGround(forecast.Way[i]);
            if (i > 0) passed += Vector3.Distance(groundWay[i - 1].Place, place);
            groundWay.Add((place, Light.WithAlpha(Math.Clamp(2f - 2f * passed / length, 0f, 1f))));
        }
    }

    static Vector3 OnGround(Vector3 ball) => ball with { Y = ball.Y - pv.CConst.BALL_RADIUS + AboveGround };

    /// <summary>The aim has changed or there is none any more.</summary>
    public void StopSimulation()
    {
        enabledAtAll = false;
        Refresh();
        Target.Instance?.EnableFirstBound(false, default, default);
        Target.Instance?.EnableFirstDropRound(false, default);
    }

    void Refresh() => way.Enabled = wayToWormHole.Enabled = light.Enabled = groundLook.Enabled = enabledAtAll;

    protected override void OnLateFrame()
    {
        if (!enabledAtAll || Eye.MainCamera is not { } eye) return;
        LayGroundWay(eye.Transform.Position);
        if (way.Points.Count < 2)
        {
            light.Points.Clear();
            return;
        }
        float end = Vector3.Distance(eye.Transform.Position, way.Points[^1]);
        (way.StartWidth, way.EndWidth) = (0.03f, Math.Clamp(end * 0.008f, 0.05f, 1.5f));
        (wayToWormHole.StartWidth, wayToWormHole.EndWidth) = (0.03f, 0.05f);
        MoveLight();
    }

    void LayGroundWay(Vector3 eye)
    {
        ground.Clear();
        for (int i = 1; i < groundWay.Count; i++)
        {
            ((Vector3 from, Rgba start), (Vector3 to, Rgba end)) = (groundWay[i - 1], groundWay[i]);
            ground.AddStrip(from, to, Math.Clamp(Vector3.Distance(eye, to) * GroundWidth, ThinnestGround, WidestGround), start, end);
        }
        ground.Show();
    }

    /// <summary>It is as much wider than the way everywhere: as wide as at its far end, it would fill the view beside the golfer.</summary>
    void MoveLight()
    {
        int count = way.Points.Count;
        float seconds = count * 0.1f / RunSpeed + Rest;
        time = (time + Clock.Delta) % seconds;
        int head = (int)(time * RunSpeed / 0.1f);
        (int first, int last) = (Math.Max(0, head - LightLength), Math.Min(head, count - 1));
        light.Points.Clear();
        for (int i = first; i <= last; i++) light.Points.Add(way.Points[i]);
        (light.StartWidth, light.EndWidth) = (WidthAt(first) * 0.5f, WidthAt(last) * 1.6f);

        float WidthAt(int point) => BallMaths.Lerp(way.StartWidth, way.EndWidth, (float)point / (count - 1));
    }
}
