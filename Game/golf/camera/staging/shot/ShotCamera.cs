using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The camera during one shot: first at the golfer while the ball rises, then beside the ball's path where it lands, and finally close to
/// the ball until it rests. Each of these stages is a <see cref="ShotView"/>.
/// </summary>
sealed class ShotCamera
{
    readonly GolferCutIn cutIn;
    readonly CupWatch cup;
    ShotView view;
    CameraSpring spring;
    float time;
    double lastCut;

    public ShotCamera(CameraDirection staging, CPlayer golfer, CourseTakeover? takeover)
    {
        (Staging, Takeover) = (staging, takeover);
        (Set, bool cutsIn) = ChooseSet(golfer, takeover);
        Type = ShotCameraChoice.TypeOf(Set);
        Prepared = PreparedCamera.Find(staging.ImpactCamera, Set, golfer, takeover);
        if (HidesFall(golfer)) Set = IMPACTCAMERASET.APPROACH_A02;
        cutIn = new GolferCutIn(cutsIn);
        cup = new CupWatch(Set);
        Framing = new ShotFraming(Set, cutIn);
        (spring, Chase) = ChasePlace.For(Set, golfer);
        view = new AddressView(this);
        time = takeover?.Since ?? 0f;
        IsBegunByPreset = takeover is { FromPreset: true };
    }

    public CameraDirection Staging { get; }

    /// <summary>The course that has taken over the ball, if any.</summary>
    public CourseTakeover? Takeover { get; }

    public IMPACTCAMERASET Set { get; }

    public IMPACTCAMERATYPE Type { get; }

    public IMPACTCAMERAPHASE Phase => view.Phase;

    public PreparedCamera? Prepared { get; }

    /// <summary>Whether there has been no cut since a preset camera was in control.</summary>
    public bool IsBegunByPreset { get; private set; }

    public ShotFraming Framing { get; }

    /// <summary>The place from which the descent is watched, once it is chosen.</summary>
    public BALLDROPCAMERASITE SiteName { get; private set; } = BALLDROPCAMERASITE.COUNT;

    public BallDropCameraSite? Site =>
        (int)SiteName < Staging.ImpactBallDropCameraSite.Length ? Staging.ImpactBallDropCameraSite[(int)SiteName] : null;

    /// <summary>Whether it is one of the two places for most shots.</summary>
    public bool IsUsualSite => SiteName is BALLDROPCAMERASITE.SITE_11 or BALLDROPCAMERASITE.SITE_12;

    public ref CameraSpring Spring => ref spring;

    public ChasePlace Chase { get; private set; }

    /// <summary>Real seconds since the last cut.</summary>
    public double SinceCut => Clock.RealTime - lastCut;

    /// <summary>Whether there has been a cut since the shot began.</summary>
    public bool HasCut => lastCut > 0d;

    public Zoom? Zoom { get; private set; }

    /// <summary>Cameras near the ground shake at the strike, and so does the view from behind at a perfect one.</summary>
    public bool ShakesAtImpact(CPlayer golfer) => Set is IMPACTCAMERASET.NORMAL_D03 or IMPACTCAMERASET.NORMAL_D05
        || Set == IMPACTCAMERASET.NORMAL_A01 && golfer.GetImpactZone() == eIMPACT_ZONE.PERFECT;

    static (IMPACTCAMERASET, bool) ChooseSet(CPlayer golfer, CourseTakeover? takeover)
    {
        if (takeover is not null)
            return (takeover.Course == COURSE.LIONHILL ? IMPACTCAMERASET.NORMAL_D06 : IMPACTCAMERASET.NORMAL_B05, false);
        IMPACTCAMERASET scripted = golfer.Cinema.m_eCinemaImpactCameraSet;
        golfer.Cinema.m_eCinemaImpactCameraSet = IMPACTCAMERASET.NONE; // it only applied to this shot
        return scripted is > IMPACTCAMERASET.NONE and < IMPACTCAMERASET.COUNT
            ? (scripted, false)
            : ShotCameraChoice.Choose(ShotViewContext.Of(golfer), RandomSource.Shared);
    }

    /// <summary>
    /// Whether a bank would hide the landing of a well-struck chip from where the golfer aimed. The camera then waits at the cup.
    /// </summary>
    bool HidesFall(CPlayer golfer)
    {
        const float Fall = 1.5f; // metres of the descent that would be missed
        return Prepared is null && Set is IMPACTCAMERASET.APPROACH_A01 or IMPACTCAMERASET.APPROACH_A03 or IMPACTCAMERASET.APPROACH_A04
            && golfer.GetImpactZone() != eIMPACT_ZONE.MISS
            && !CameraStand.IsOverGround(Q4.CameraManager.GetStartPosition(),
                CTerrain.Instance.GetTerrainHeightPosition(Target.AimPosition) + Vector3.UnitY * Fall);
    }

    public static Vector3 GetAimDirection(CPlayer golfer) =>
        BallMaths.UnitXZ((Target.Instance?.GetFullDistPosition() ?? golfer.m_sTargetPosition) - golfer.m_sBallSourcePosition);

    public void Step(CPlayer golfer, float seconds)
    {
        BallSnapshot ball = Watch(golfer);
        cutIn.Step(golfer, this, ball);
        cup.Step(golfer, this, ball);
        MovePos(Eye.m_sCurPos); // undo the lift by the ground
        if (LeavesEye(ball)) view = new ChaseView(this, golfer, ball);
        view = view.Step(golfer, ball, seconds);
        time = ball.Time;
    }

    /// <summary>
    /// Whether a camera that is already with the ball must move elsewhere. A camera at the cup waits, because a wormhole releases the ball
    /// before it.
    /// </summary>
    bool LeavesEye(in BallSnapshot ball) =>
        ball.HasTeleported && Phase >= IMPACTCAMERAPHASE.FLY && Type != IMPACTCAMERATYPE.PUTT && Set != IMPACTCAMERASET.APPROACH_A02;

    BallSnapshot Watch(CPlayer golfer)
    {
        BallSnapshot ball = BallSnapshot.Now(golfer, time);
        spring.Watch(ball);
        return ball;
    }

    /// <summary>
    /// Called before the view changes abruptly: the last one fades into the next, unless a cinematic scene shows the shot through its own
    /// camera.
    /// </summary>
    public void Cut()
    {
        lastCut = Clock.RealTime;
        IsBegunByPreset = Prepared is { IsShown: true };
        Eye.ResetLift();
        if (Eye.MainCamera is { Running: true }) Dissolve.Begin(CConst.CAMERA_FADE_TIME);
    }

    public void ChooseSite(CPlayer golfer) => SiteName = SiteChoice.Choose(this, golfer);

    /// <summary>Continues as if the camera had followed the ball since the strike, for a player who joins during the flight.</summary>
    public void Join(CPlayer golfer)
    {
        const float StillRising = 12f; // degrees above the middle: the ball would leave the picture before the camera has turned
        time = CPhysics.Instance.GetCurTime();
        Eye.ResetLift();
        BallSnapshot ball = Watch(golfer);
        ChooseSite(golfer);
        bool fromGolfer = Set is IMPACTCAMERASET.PUTT_A01 or IMPACTCAMERASET.PUTT_A03
            or IMPACTCAMERASET.PUTT_A07 or IMPACTCAMERASET.PUTT_A08
            or IMPACTCAMERASET.PUTT_B01; // not from beside the cup
        if (fromGolfer)
        {
            MovePos(Eye.m_sCurPos + ball.Place - golfer.m_sBallSourcePosition); // as if it had moved with the ball
            Framing.WatchFlight();
            view = new ChaseView(this, golfer, ball);
        }
        else view = BeginFlight(golfer, ball);
        Framing.Highest = MathF.Min(Framing.Highest, StillRising);
    }

    /// <summary>Moves the camera to a ball that has jumped ahead.</summary>
    public void Skip(CPlayer golfer)
    {
        BallSnapshot ball = Watch(golfer);
        time = ball.Time; // what was skipped isn't shown, heard or felt later
        if (LeavesEye(ball))
        {
            view = new ChaseView(this, golfer, ball);
            return;
        }
        ball = ball with { Before = time };
        bool isFollowed = view is ChaseView && Type != IMPACTCAMERATYPE.PUTT;
        if (Phase < IMPACTCAMERAPHASE.FLY) view = BeginFlight(golfer, ball);
        if (view is GolferView) return;
        CEngine engine = CEngine.Instance!;
        if (CUtil.GetDistXZ(Eye.m_sCurPos, ball.Place) > engine.m_fShotSkipCameraDist)
        {
            Cut();
            Vector3 point = ball.Place + BallMaths.UnitXZ(Eye.m_sCurPos - ball.Place) * engine.m_fShotSkipCameraDist;
            MovePos(point with { Y = CTerrain.Instance.GetTerrainHeight(point) + engine.m_fShotSkipCameraHeight });
            LookAtPos(ball.Place);
        }
        if (isFollowed) view = new ChaseView(this, golfer, ball); // start again from there
    }

    public ShotView BeginFlight(CPlayer golfer, in BallSnapshot ball)
    {
        Prepared?.End();
        Eye.SetFOV(CameraDirection.FOVOf(golfer));
        Framing.WatchFlight();
        spring.Level = Set is IMPACTCAMERASET.PUTT_A04 or IMPACTCAMERASET.PUTT_A08 ? 4 : 5;
        if (GolferView.Suits(this, golfer, ball)) return new GolferView(this, golfer, ball);
        if (Takeover?.Course == COURSE.SKYCASTLE) return new CastleFallView(this, ball);
        return HasLittleToShow(golfer, ball) ? new ChaseView(this, golfer, ball) : new FlightView(this, golfer, ball);
    }

    /// <summary>
    /// Whether the camera goes directly to the ball, because it is about to rest, has landed far from the cup and rests soon, or lands
    /// beside a golfer who would hide it.
    /// </summary>
    bool HasLittleToShow(CPlayer golfer, in BallSnapshot ball)
    {
        const float Far = 12f, Soon = 1.6f; // seconds: watched from beside its path, it would be shown too briefly before the next cut
        if (Type == IMPACTCAMERATYPE.PUTT || Takeover is not null || !ball.KnowsEnd) return false;
        Vector3 end = CPhysics.Instance.BallStoppedPosition;
        bool endsFar = CUtil.GetDistXZ(end, CTerrain.Instance.GetHolePos()) > Far;
        return GolferView.IsAtGolfer(golfer, end) || ball.IsEnding(ball.HasLanded && endsFar ? 3f : Soon);
    }

    public void End() => Prepared?.End();

    /// <summary>Makes the golfer transparent if the ball hardly moves and lies behind him, as when he aims a putt.</summary>
    /// <param name="isSolid">Whether the golfer becomes solid if he isn't in the way.</param>
    public static void ShowGolfer(CPlayer golfer, in BallSnapshot ball, bool isSolid)
    {
        const float Figure = 0.3f; // half his width
        Vector3 before = ball.Place + BallMaths.UnitXZ(Eye.m_sCurPos - ball.Place) * Figure; // a golfer behind the ball hides nothing
        if (!Eye.IsCeremony && GolferView.IsBetween(golfer, Eye.m_sCurPos, before, Figure)) golfer.SeeThrough();
        else if (isSolid || Eye.IsCeremony) golfer.MakeOpaque();
    }

    /// <summary>Ignored during a ceremony, which shows the golfer or the cup instead.</summary>
    public static void MovePos(Vector3 position)
    {
        if (!Eye.IsCeremony) Eye.MovePos(position);
    }

    public static void LookAtPos(Vector3 point)
    {
        if (!Eye.IsCeremony) Eye.LookAtPos(point);
    }

    public void SpringPos(Vector3 target, float seconds) => MovePos(CUtil.SpringDamp(Eye.m_sCurPos, target, spring.Place, 0f, seconds));

    /// <summary>Turns the camera towards a point at the speed of its spring.</summary>
    public void SpringLook(Vector3 target, in BallSnapshot ball, float seconds)
    {
        Vector3 wanted = BallMaths.Unit(target - Eye.m_sCurPos);
        LookAtPos(Eye.m_sCurPos + CUtil.SpringDamp(Eye.m_sCurLookVector, wanted, spring.Look, 0f, seconds));
        spring.Adapt(Eye.m_sCurLookVector, wanted, ball, seconds);
    }

    public void StartZoom(Zoom zoom, float from)
    {
        Zoom = zoom;
        Eye.SetFOV(from);
    }

    public void StepZoom(in BallSnapshot ball, float seconds)
    {
        if (Zoom is not { } zoom || Eye.MainCamera is not { } camera || zoom.AfterStrike && ball.Time <= 0f) return;
        if (ball.IsSettling) Zoom = zoom = zoom with { Spring = MathF.Max(zoom.Spring - seconds * 0.0015f, 0.0005f) };
        Eye.SetFOV(CUtil.SpringDamp(camera.FieldOfView, zoom.To, zoom.Spring, seconds));
    }

    /// <summary>Moves the camera beside the ball's path to wait for it.</summary>
    public void MoveBesideFlight(CPlayer golfer, in BallSnapshot ball)
    {
        // the highest point isn't known yet
        if (Site?.XzPivot == BALLDROPCAMERAXZPIVOT.HIGHEST && CPhysics.Instance.m_nHighestPointIndex == 0)
            SiteName = BALLDROPCAMERASITE.COUNT;
        if (SiteName == BALLDROPCAMERASITE.SITE_3) (Framing.Highest, Framing.Lowest, spring.Level, spring.Place) = (7f, 0f, 6, 0.07f);
        if (IsUsualSite) (Framing.Lowest, spring.Place, Chase) = (-5f, 0.01f, Chase with { Tan = 0.4f });
        MovePos(FlightPlace.Find(this, golfer, ball));
    }
}
