using System.Numerics;

namespace Q4;

/// <summary>
/// Owns the eye of the round and decides where it stands while a golfer prepares and aims. While a ball flies and during ceremonies its
/// states rest, and <see cref="CameraDirection"/> moves the same eye.
/// </summary>
public sealed partial class CameraManager : StateMgr
{
    /// <summary>
    /// Metres at which the picture begins for a prepared camera, and for an eye that goes on from there: most are so low that the ground
    /// before them would be cut open.
    /// </summary>
    const float NearGround = 0.1f;

    /// <summary>The root stays at the origin but for shakes; the camera is its child.</summary>
    public const string MainCameraName = "Main Camera Prefab";

    /// <summary>Metres above the cup, from which it is found without a mark.</summary>
    const float MarkedHoleHeight = 20f;

    /// <summary>Metres from which the lights around the cup are as large as their template has them.</summary>
    const float LightsDistance = 10f;

    /// <summary>However near the eye comes, they lie around the cup.</summary>
    const float SmallestLights = 0.6f;

    /// <summary>Those around a cup that has grown are for who putts: for an eye still farther away they grow no more.</summary>
    const float MostGrown = 3f;

    static CameraManager? instance;

    SceneObject? mainCamera;
    Camera? eye;
    Vector3 preparedPlace;
    SceneObject? ceremonyCameras;
    CeremonyView? ceremony;

    CameraManager()
    {
        AddState(new TempCamera(), false);
        AddState(new FixedCamera(), false);
        AddState(new QuarterViewCamera(), false);
        AddState(new InitCamera(), false);
        AddState(new IntroCamera(), false);
        AddState(new SubResultCamera(), false);
        AddState(new ShotEndCamera(), false);
        AddState(new ObjectAppearCamera(), false);
    }

    public static CameraManager Instance => instance ??= Create();

    static CameraManager Create()
    {
        Singletons.Register(static () => instance = null);
        instance = new CameraManager();
        instance.ChangeState(nameof(TempCamera)); // its states ask for the manager
        return instance;
    }

    /// <summary>Hears of every new state.</summary>
    public Action<State?>? OnChangedStateCallback { get; set; }

    /// <summary>The frame time by which the states move: that of the frame before.</summary>
    public float m_fRuntime { get; private set; }

    public CameraBaseState? CurrentCam => GetState() as CameraBaseState;

    public bool IsFixedCam => GetState() is FixedCamera;

    public bool IsQuarterViewCam => GetState() is QuarterViewCamera;

    public bool IsTopViewCam => GetState() is QuarterViewCamera { IsTopView: true };

    /// <summary>Whether the eye also moves by itself while no golfer prepares.</summary>
    bool IsWandering => GetState() is ShotEndCamera or SubResultCamera;

    /// <summary>Whether the player only watches: the views then follow somebody else's moves.</summary>
    public static bool IsObserverMode => CPlayerManager.CurPlayerInstance() is not { IsInHand: true };

    public SceneObject? MainCam
    {
        get
        {
            if (mainCamera == null) (mainCamera, eye) = (SceneObject.Find(MainCameraName), null);
            return mainCamera;
        }
    }

    public Camera? MainCamera => MainCam is null ? null : eye ??= mainCamera!.GetBelow<Camera>(hidden: true);

    /// <summary>The camera that is in front: a staged scene has its own.</summary>
    public Camera? TopCamera => CinematicCameraManager.Instance?.TopCamera ?? MainCamera;

    /// <summary>Nobody draws the round while something else hides it.</summary>
    public void ShowMainCam(bool show) => MainCamera?.Enabled = show;

    public CameraShake? MainCameraShake => MainCam?.Get<CameraShake>();

    public bool IsCeremony => ceremony is not null;

    /// <summary>Whether it shows the golfer. A look at the cup may stand still: then it has no end of its own.</summary>
    public bool IsPortrait => ceremony is { IsOfCup: false };

    /// <summary>Whether its camera has come to the end of its way.</summary>
    public bool IsCeremonyOver => ceremony?.IsOver != false;

    public void StartCeremony(CAMERA_CEREMONY kind)
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer) return;
        if (ceremonyCameras == null) ceremonyCameras = CeremonyView.MakeCameras();
        // the map's guides would stay; the others would wander off from the golfer
        if (IsQuarterViewCam || IsWandering) ChangeState(nameof(TempCamera));
        Dissolve.Begin(CConst.CAMERA_FADE_TIME);
        golfer.MakeOpaque(); // the ball or the aim may have been seen through him
        Show(new CeremonyView(kind, ceremonyCameras, golfer));
        PacketTrace.OnGameMyCeremonyStart(golfer, kind);
        if (ceremony is { IsOfHoleInOne: true }) golfer.m_CBall?.EnableTrailRenderer(false, eIMPACT_ZONE.MAX);
    }

    public void EndCeremony() => Show(null);

    void Show(CeremonyView? view)
    {
        ceremony = view;
        UIWindowManager.Instance?.InGame?.UIGameBaseActive(view is { IsOfHoleInOne: true }, typeof(UIHoleInVeil));
    }

    /// <summary>Makes the eye of a scene that just loaded.</summary>
    public static void MakeMainCamera()
    {
        var root = new SceneObject(MainCameraName);
        root.Add<CameraShake>();
        var child = new SceneObject("Camera");
        child.Transform.SetParent(root.Transform, keepWorld: false);
        child.Add<Camera>().FieldOfView = CameraDirection.CameraFOV;
        child.Add<PostProcessingController>();
    }

    protected override void OnStateChange(State? state) => OnChangedStateCallback?.Invoke(state);

    /// <summary>Enters the current state anew, or the wanted one if it is another.</summary>
    public void Restart(string state)
    {
        if (CurrentCam is { } current && current.ToString() == state) current.Restart();
        else ChangeState(state);
    }

    /// <summary>Once a frame, when the golfers have moved.</summary>
    public new void UpdateTime(float deltatime)
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer)
        {
            GetState()?.Update();
            return;
        }
        if (!IsCeremony && (golfer.IsUseCameraManagerState || IsWandering)) GetState()?.Update();
        m_fRuntime = deltatime;
        UpdateScreenSplit(deltatime);
        ceremony?.Update(this, golfer, deltatime);
        if (MainCamera is { } camera) Target.Instance?.UpdateTime(camera.Transform.Position);
        if (!IsQuarterViewCam) CTerrain.Instance.SetFlagScale(1f, 1f, 1f);
        ShowHole(golfer);
    }

    /// <summary>Lights mark the cup for an eye above the green, and one that has grown.</summary>
    void ShowHole(CPlayer golfer)
    {
        if (CEffectManager.Instance is not { } effects) return;
        CTerrain terrain = CTerrain.Instance;
        Vector3 cup = terrain.GetHolePos();
        bool near = IsQuarterViewCam && (golfer.IsPutting() || m_sCurPos.Y - cup.Y < MarkedHoleHeight);
        float size = MathF.Max(SmallestLights, Vector3.Distance(m_sCurPos, cup) / LightsDistance);
        effects.Keep(INGAMEEFFECT.IGE_HOLE_POSITION, near && golfer.PlayerState != PLAYERSTATE.PS_PUTTINTRO, size);
        effects.Keep(INGAMEEFFECT.IGE_HOLE_SIZEUP, terrain.HoleRatio > 1f, MathF.Min(size, MostGrown));
    }

    /// <summary>
    /// What no tree may hide: the golfer at the ball, on the map the aim, what a skill puts on the course, and where a ball comes down and
    /// lies.
    /// </summary>
    Vector3? Subject => CPlayerManager.CurPlayerInstance() switch
    {
        { } golfer when IsPortrait => golfer.Transform.Position,
        _ when IsCeremony => null,
        { PlayerState: PLAYERSTATE.PS_AIM } when IsQuarterViewCam => Target.PinPosition,
        { PlayerState: PLAYERSTATE.PS_OBJECTAPPEAR } golfer when GetState() is ObjectAppearCamera appears =>
            appears.Thing ?? AtBall(golfer),
        { PlayerState: PLAYERSTATE.PS_CINEMASHOT or PLAYERSTATE.PS_SHOT }
            when CameraDirection.Instance?.GetImpactCameraPhase() >= IMPACTCAMERAPHASE.FLY && CPhysics.Instance.Fall is { } fall => fall,
        { PlayerState: <= PLAYERSTATE.PS_SHOT } golfer when IsSeenFromAim(golfer) => AtBall(golfer),
        { PlayerState: > PLAYERSTATE.PS_SHOT and <= PLAYERSTATE.PS_DOUBLEPAR } rested => rested.GetBallPos(),
        _ => null,
    };

    /// <summary>
    /// What no grass may hide. Before a prepared camera, it stays low where the ball lay: blades would shoot up there at the strike.
    /// </summary>
    static Vector3? Ball => CameraDirection.Instance is { ShowsStrike: true }
        ? CPlayerManager.CurPlayerInstance()?.m_sBallSourcePosition
        : CPlayerManager.CurPlayerInstance()?.GetBallPos();

    static Vector3 AtBall(CPlayer golfer) => (golfer.m_sBallSourcePosition + golfer.Transform.Position) / 2f;

    /// <summary>Whether the eye is still where the golfer aimed: what was out of its way then doesn't come back for the swing.</summary>
    bool IsSeenFromAim(CPlayer golfer) => golfer.IsUseCameraManagerState ? IsFixedCam : CameraDirection.Instance is { IsSeenFromAim: true };

    public override void LateUpdateTime(float deltatime)
    {
        base.LateUpdateTime(deltatime);
        Landscape.Current?.Subject = Subject is { } foot ? foot + Vector3.UnitY * 0.5f : null;
        Landscape.Current?.Obstacle = CPhysics.Instance.Obstacle;
        Landscape.Current?.Ball = Ball - Vector3.UnitY * CConst.BALL_RADIUS;
        if (CPlayerManager.CurPlayerInstance() is not { } golfer || MainCamera is not { } camera) return;
        HideCaddies(golfer, camera);
        bool isLed = CameraDirection.Instance is { IsPresetShown: true };
        if (isLed) lift.StayDown();
        if (GetState() is CameraBaseState state)
            camera.Near = IsCeremony || CameraDirection.Instance is { IsBegunByPreset: true } ? NearGround : state.Near;
        if (IsCeremony || isLed || golfer.PlayerState == PLAYERSTATE.PS_OBJECTAPPEAR
            && GetState() is ObjectAppearCamera { Thing: not null })
        {
            preparedPlace = m_sCurPos; // these know the ground themselves
            return;
        }
        if (m_sCurPos == preparedPlace) return; // the next view is only about to take over
        bool staysPut = golfer.PlayerState is PLAYERSTATE.PS_CEREMONY or PLAYERSTATE.PS_CEREMONYEND or PLAYERSTATE.PS_AWARD;
        if (staysPut) return;
        StandAtPlace(camera.Transform);
        lift.Raise(golfer, camera, deltatime, IsQuarterViewCam);
    }
}
