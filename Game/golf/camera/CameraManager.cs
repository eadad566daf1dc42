using System.Numerics;

namespace Q4;

/// <summary>
/// Owns the camera of the round and positions it while a golfer prepares and aims. While a ball flies and during ceremonies its states
/// pause, and <see cref="CameraDirection"/> moves the same camera.
/// </summary>
public sealed partial class CameraManager : StateMgr
{
    /// <summary>
    /// The near plane in metres for preset cameras and for views that continue from them: most are so low that the ground in front of them
    /// would be cut open.
    /// </summary>
    const float LowCameraNearPlane = 0.1f;

    /// <summary>The root object stays at the origin except when it shakes; the camera is its child.</summary>
    public const string MainCameraName = "Main Camera Prefab";

    /// <summary>The camera's height above the cup in metres below which the map shows lights around it.</summary>
    const float MaxHoleLightsHeight = 20f;

    /// <summary>The camera's distance in metres at which the lights around the cup have the size of their template.</summary>
    const float LightsDistance = 10f;

    /// <summary>The smallest scale, so that the lights still surround the cup when the camera is close.</summary>
    const float MinLightScale = 0.6f;

    /// <summary>The largest scale of the lights around an enlarged cup: they are meant for putting and don't grow any further.</summary>
    const float MaxLightScale = 3f;

    static CameraManager? instance;

    SceneObject? mainCamera;
    Camera? cameraComponent;

    /// <summary>The camera's last position in a view that keeps clear of the ground by itself.</summary>
    Vector3 lastUnliftedPosition;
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
        instance.ChangeState(nameof(TempCamera)); // the states use the instance
        return instance;
    }

    /// <summary>Called after every change of state.</summary>
    public Action<State?>? OnChangedStateCallback { get; set; }

    /// <summary>The frame time that the states use, which is the previous frame's.</summary>
    public float m_fRuntime { get; private set; }

    public CameraBaseState? CurrentCam => GetState() as CameraBaseState;

    public bool IsFixedCam => GetState() is FixedCamera;

    public bool IsQuarterViewCam => GetState() is QuarterViewCamera;

    public bool IsTopViewCam => GetState() is QuarterViewCamera { IsTopView: true };

    /// <summary>Whether the camera also moves on its own while no golfer prepares.</summary>
    bool IsMovingOnItsOwn => GetState() is ShotEndCamera or SubResultCamera;

    /// <summary>Whether the player only watches, so that the views follow another player's moves.</summary>
    public static bool IsObserverMode => CPlayerManager.CurPlayerInstance() is not { IsPlayerControlled: true };

    public SceneObject? MainCam
    {
        get
        {
            if (mainCamera == null) (mainCamera, cameraComponent) = (SceneObject.Find(MainCameraName), null);
            return mainCamera;
        }
    }

    public Camera? MainCamera => MainCam is null ? null : cameraComponent ??= mainCamera!.GetInChildren<Camera>(includeHidden: true);

    /// <summary>The camera in front: a cinematic scene has its own.</summary>
    public Camera? TopCamera => CinematicCameraManager.Instance?.TopCamera ?? MainCamera;

    /// <summary>Stops drawing the round while it is covered.</summary>
    public void ShowMainCam(bool show) => MainCamera?.Enabled = show;

    public CameraShake? MainCameraShake => MainCam?.Get<CameraShake>();

    public bool IsCeremony => ceremony is not null;

    /// <summary>Whether a ceremony shows the golfer rather than the cup.</summary>
    public bool IsShowingGolfer => ceremony is { ShowsCup: false };

    /// <summary>Whether the ceremony's camera has finished moving.</summary>
    public bool IsCeremonyOver => ceremony?.IsOver != false;

    public void StartCeremony(CAMERA_CEREMONY kind)
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer) return;
        if (ceremonyCameras == null) ceremonyCameras = CeremonyView.CreateCameras();
        // the map's guides would stay visible, and the other views would drift away from the golfer
        if (IsQuarterViewCam || IsMovingOnItsOwn) ChangeState(nameof(TempCamera));
        Dissolve.Begin(CConst.CAMERA_FADE_TIME);
        golfer.MakeOpaque(); // he may have been transparent to show the ball or the aim
        Show(new CeremonyView(kind, ceremonyCameras, golfer));
        PacketTrace.OnGameMyCeremonyStart(golfer, kind);
        if (ceremony is { IsHoleInOne: true }) golfer.m_CBall?.EnableTrailRenderer(false, eIMPACT_ZONE.MAX);
    }

    public void EndCeremony() => Show(null);

    void Show(CeremonyView? view)
    {
        ceremony = view;
        UIWindowManager.Instance?.InGame?.UIGameBaseActive(view is { IsHoleInOne: true }, typeof(UIHoleInVeil));
    }

    /// <summary>Creates the camera of a scene that was just loaded.</summary>
    public static void CreateMainCamera()
    {
        var root = new SceneObject(MainCameraName);
        root.Add<CameraShake>();
        var child = new SceneObject("Camera");
        child.Transform.SetParent(root.Transform, keepWorld: false);
        child.Add<Camera>().FieldOfView = CameraDirection.CameraFOV;
        child.Add<PostProcessingController>();
    }

    protected override void OnStateChange(State? state) => OnChangedStateCallback?.Invoke(state);

    /// <summary>Restarts the given state, or changes to it.</summary>
    public void Restart(string state)
    {
        if (CurrentCam is { } current && current.ToString() == state) current.Restart();
        else ChangeState(state);
    }

    /// <summary>Called once per frame after the golfers have moved.</summary>
    public new void UpdateTime(float deltatime)
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer)
        {
            GetState()?.Update();
            return;
        }
        if (!IsCeremony && (golfer.IsUseCameraManagerState || IsMovingOnItsOwn)) GetState()?.Update();
        m_fRuntime = deltatime;
        UpdateScreenSplit(deltatime);
        ceremony?.Update(this, golfer, deltatime);
        if (MainCamera is { } camera) Target.Instance?.UpdateTime(camera.Transform.Position);
        if (!IsQuarterViewCam) Terrain.SetFlagScale(1f, 1f, 1f);
        UpdateHoleLights(golfer);
    }

    /// <summary>Shows lights around the cup if the camera is above the green, and around an enlarged cup.</summary>
    void UpdateHoleLights(CPlayer golfer)
    {
        if (CEffectManager.Instance is not { } effects) return;
        CTerrain terrain = CTerrain.Instance;
        Vector3 cup = terrain.GetHolePos();
        bool isNear = IsQuarterViewCam && (golfer.IsPutting() || m_sCurPos.Y - cup.Y < MaxHoleLightsHeight);
        float scale = MathF.Max(MinLightScale, Vector3.Distance(m_sCurPos, cup) / LightsDistance);
        effects.PlayWhile(INGAMEEFFECT.IGE_HOLE_POSITION, isNear && golfer.PlayerState != PLAYERSTATE.PS_PUTTINTRO, scale);
        effects.PlayWhile(INGAMEEFFECT.IGE_HOLE_SIZEUP, terrain.HoleRatio > 1f, MathF.Min(scale, MaxLightScale));
    }

    /// <summary>
    /// What trees must not hide: the golfer at the ball, the aim on the map, an object that a skill places, or the place where the ball
    /// lands and rests.
    /// </summary>
    Vector3? Subject => CPlayerManager.CurPlayerInstance() switch
    {
        { } golfer when IsShowingGolfer => golfer.Transform.Position,
        _ when IsCeremony => null,
        { PlayerState: PLAYERSTATE.PS_AIM } when IsQuarterViewCam => Target.AimPosition,
        { PlayerState: PLAYERSTATE.PS_OBJECTAPPEAR } golfer when GetState() is ObjectAppearCamera objectCamera =>
            objectCamera.ShownObject ?? GetBallGolferMidpoint(golfer),
        { PlayerState: PLAYERSTATE.PS_CINEMASHOT or PLAYERSTATE.PS_SHOT }
            when CameraDirection.Instance?.GetImpactCameraPhase() >= IMPACTCAMERAPHASE.FLY
                && CPhysics.Instance.LandingPosition is { } landing => landing,
        { PlayerState: <= PLAYERSTATE.PS_SHOT } golfer when IsSeenFromAim(golfer) => GetBallGolferMidpoint(golfer),
        { PlayerState: > PLAYERSTATE.PS_SHOT and <= PLAYERSTATE.PS_DOUBLEPAR } golfer => golfer.GetBallPos(),
        _ => null,
    };

    /// <summary>
    /// What grass must not hide. While a preset camera shows the strike, the grass stays low at the ball's old position; otherwise it would
    /// suddenly grow there.
    /// </summary>
    static Vector3? Ball => CameraDirection.Instance is { ShowsStrike: true }
        ? CPlayerManager.CurPlayerInstance()?.m_sBallSourcePosition
        : CPlayerManager.CurPlayerInstance()?.GetBallPos();

    static Vector3 GetBallGolferMidpoint(CPlayer golfer) => (golfer.m_sBallSourcePosition + golfer.Transform.Position) / 2f;

    /// <summary>Whether the camera is still where the golfer aimed. Objects hidden for the aim then stay hidden during the swing.</summary>
    bool IsSeenFromAim(CPlayer golfer) => golfer.IsUseCameraManagerState ? IsFixedCam : CameraDirection.Instance is { IsSeenFromAim: true };

    public override void LateUpdateTime(float deltatime)
    {
        base.LateUpdateTime(deltatime);
        Landscape.Current?.Subject = Subject is { } subject ? subject + Vector3.UnitY * 0.5f : null;
        Landscape.Current?.Obstacle = CPhysics.Instance.ObstaclePosition;
        Landscape.Current?.Ball = Ball - Vector3.UnitY * CConst.BALL_RADIUS;
        if (CPlayerManager.CurPlayerInstance() is not { } golfer || MainCamera is not { } camera) return;
        HideCaddies(golfer, camera);
        bool isPresetShown = CameraDirection.Instance is { IsPresetShown: true };
        if (isPresetShown) lift.ResetForPreset();
        if (GetState() is CameraBaseState state)
            camera.Near = IsCeremony || CameraDirection.Instance is { StartedWithPreset: true } ? LowCameraNearPlane : state.Near;
        if (IsCeremony || isPresetShown || golfer.PlayerState == PLAYERSTATE.PS_OBJECTAPPEAR
            && GetState() is ObjectAppearCamera { ShownObject: not null })
        {
            lastUnliftedPosition = m_sCurPos; // these views already keep clear of the ground
            return;
        }
        if (m_sCurPos == lastUnliftedPosition) return; // the next view hasn't started yet
        bool isCameraFixed = golfer.PlayerState is PLAYERSTATE.PS_CEREMONY or PLAYERSTATE.PS_CEREMONYEND or PLAYERSTATE.PS_AWARD;
        if (isCameraFixed) return;
        UndoLift(camera.Transform);
        lift.Raise(golfer, camera, deltatime, IsQuarterViewCam);
    }
}
