using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The camera during one shot: first at the golfer while the ball rises, then beside the ball's path where it lands, and finally close to
/// the ball until it rests. Each of these stages is a <see cref="ShotView"/>.
/// </summary>
sealed class ShotCamera
{
    readonly GolferCutIn cutIn;
    readonly CupWatch cupWatch;
    ShotView view;
    CameraSpring spring;
    float time;
    double lastCutTime;

    public ShotCamera(CameraDirection staging, CPlayer golfer, CourseTakeover? takeover)
    {
        (Staging, Takeover) = (staging, takeover);
        (Set, bool showsCutIn) = ChooseSet(golfer, takeover);
        Type = ShotCameraChoice.GetCameraType(Set);
        Preset = ShotPreset.Find(staging.ImpactCamera, Set, golfer, takeover);
        if (IsLandingHidden(golfer)) Set = IMPACTCAMERASET.APPROACH_A02;
        cutIn = new GolferCutIn(showsCutIn);
        cupWatch = new CupWatch(Set);
        Framing = new ShotFraming(Set, cutIn);
        (spring, Chase) = ChaseOffset.GetSpringAndOffset(Set, golfer);
        view = new AddressView(this);
        time = takeover?.StartTime ?? 0f;
        StartedWithPreset = takeover is { FromPreset: true };
    }

    public CameraDirection Staging { get; }

    /// <summary>The course that has taken over the ball, if any.</summary>
    public CourseTakeover? Takeover { get; }

    public IMPACTCAMERASET Set { get; }

    public IMPACTCAMERATYPE Type { get; }

    public IMPACTCAMERAPHASE Phase => view.Phase;

    public ShotPreset? Preset { get; }

    /// <summary>Whether there has been no cut since a preset camera was in control.</summary>
    public bool StartedWithPreset { get; private set; }

    public ShotFraming Framing { get; }

    /// <summary>The place from which the descent is watched, once it is chosen.</summary>
    public BALLDROPCAMERASITE SiteNumber { get; private set; } = BALLDROPCAMERASITE.COUNT;

    public BallDropCameraSite? Site =>
        (int)SiteNumber < Staging.ImpactBallDropCameraSite.Length ? Staging.ImpactBallDropCameraSite[(int)SiteNumber] : null;

    /// <summary>Whether it is one of the two places for most shots.</summary>
    public bool IsDefaultSite => SiteNumber is BALLDROPCAMERASITE.SITE_11 or BALLDROPCAMERASITE.SITE_12;

    public ref CameraSpring Spring => ref spring;

    public ChaseOffset Chase { get; private set; }

    /// <summary>Real seconds since the last cut.</summary>
    public double SecondsSinceCut => Clock.RealTime - lastCutTime;

    /// <summary>Whether there has been a cut since the shot began.</summary>
    public bool HasCut => lastCutTime > 0d;

    public Zoom? Zoom { get; private set; }

    /// <summary>Cameras near the ground shake at the strike, and so does the view from behind at a perfect one.</summary>
    public bool ShakesAtImpact(CPlayer golfer) => Set is IMPACTCAMERASET.NORMAL_D03 or IMPACTCAMERASET.NORMAL_D05
        || Set == IMPACTCAMERASET.NORMAL_A01 && golfer.GetImpactZone() == eIMPACT_ZONE.PERFECT;

    static (IMPACTCAMERASET, bool) ChooseSet(CPlayer golfer, CourseTakeover? takeover)
    {
        if (takeover is not null)
            return (takeover.Course == COURSE.LIONHILL ? IMPACTCAMERASET.NORMAL_D06 : IMPACTCAMERASET.NORMAL_B05, false);
        IMPACTCAMERASET scriptedSet = golfer.Cinema.m_eCinemaImpactCameraSet;
        golfer.Cinema.m_eCinemaImpactCameraSet = IMPACTCAMERASET.NONE; // it only applied to this shot
        return scriptedSet is > IMPACTCAMERASET.NONE and < IMPACTCAMERASET.COUNT
            ? (scriptedSet, false)
            : ShotCameraChoice.Choose(ShotViewContext.Create(golfer), RandomSource.Shared);
    }

    /// <summary>
    /// Whether a bank would hide the landing of a well-struck chip from where the golfer aimed. The camera then waits at the cup.
    /// </summary>
    bool IsLandingHidden(CPlayer golfer)
    {
        const float HiddenDescent = 1.5f; // metres of the descent that would be missed
        return Preset is null && Set is IMPACTCAMERASET.APPROACH_A01 or IMPACTCAMERASET.APPROACH_A03 or IMPACTCAMERASET.APPROACH_A04
            && golfer.GetImpactZone() != eIMPACT_ZONE.MISS
            && !CameraAnchor.IsFreeOfHills(Q4.CameraManager.GetStartPosition(),
                Terrain.GetTerrainHeightPosition(Target.AimPosition) + Vector3.UnitY * HiddenDescent);
    }

    public static Vector3 GetAimDirection(CPlayer golfer) =>
        BallMaths.UnitXZ((Target.Instance?.GetFullDistPosition() ?? golfer.m_sTargetPosition) - golfer.m_sBallSourcePosition);

    public void Step(CPlayer golfer, float seconds)
    {
        BallSnapshot ball = TakeSnapshot(golfer);
        cutIn.Step(golfer, this, ball);
        cupWatch.Step(golfer, this, ball);
        MovePos(RoundCamera.m_sCurPos); // undo the lift by the ground
        if (MustCutToBall(ball)) view = new ChaseView(this, golfer, ball);
        view = view.Step(golfer, ball, seconds);
        time = ball.Time;
    }

    /// <summary>
    /// Whether a camera that is already with the ball must move elsewhere. A camera at the cup waits, because a wormhole releases the ball
    /// before it.
    /// </summary>
    bool MustCutToBall(in BallSnapshot ball) =>
        ball.HasTeleported && Phase >= IMPACTCAMERAPHASE.FLY && Type != IMPACTCAMERATYPE.PUTT && Set != IMPACTCAMERASET.APPROACH_A02;

    BallSnapshot TakeSnapshot(CPlayer golfer)
    {
        BallSnapshot ball = BallSnapshot.Create(golfer, time);
        spring.RecordHeight(ball);
        return ball;
    }

    /// <summary>
    /// Called before the view changes abruptly: the last one fades into the next, unless a cinematic scene shows the shot through its own
    /// camera.
    /// </summary>
    public void Cut()
    {
        lastCutTime = Clock.RealTime;
        StartedWithPreset = Preset is { IsShown: true };
        RoundCamera.ResetLift();
        if (RoundCamera.MainCamera is { Running: true }) Dissolve.Begin(CConst.CAMERA_FADE_TIME);
    }

    public void ChooseSite(CPlayer golfer) => SiteNumber = SiteChoice.Choose(this, golfer);

    /// <summary>Continues as if the camera had followed the ball since the strike, for a player who joins during the flight.</summary>
    public void Join(CPlayer golfer)
    {
        const float MaxDegreesUp = 12f; // degrees above the middle: the ball would leave the picture before the camera has turned
        time = CPhysics.Instance.GetCurTime();
        RoundCamera.ResetLift();
        BallSnapshot ball = TakeSnapshot(golfer);
        ChooseSite(golfer);
        bool startsAtGolfer = Set is IMPACTCAMERASET.PUTT_A01 or IMPACTCAMERASET.PUTT_A03
            or IMPACTCAMERASET.PUTT_A07 or IMPACTCAMERASET.PUTT_A08
            or IMPACTCAMERASET.PUTT_B01; // not from beside the cup
        if (startsAtGolfer)
        {
            MovePos(RoundCamera.m_sCurPos + ball.Position - golfer.m_sBallSourcePosition); // as if it had moved with the ball
            Framing.FrameFlight();
            view = new ChaseView(this, golfer, ball);
        }
        else view = BeginFlight(golfer, ball);
        Framing.MaxBallDegrees = MathF.Min(Framing.MaxBallDegrees, MaxDegreesUp);
    }

    /// <summary>Moves the camera to a ball that has jumped ahead.</summary>
    public void Skip(CPlayer golfer)
    {
        BallSnapshot ball = TakeSnapshot(golfer);
        time = ball.Time; // what was skipped isn't shown, heard or felt later
        if (MustCutToBall(ball))
        {
            view = new ChaseView(this, golfer, ball);
            return;
        }
        ball = ball with { PreviousTime = time };
        bool isFollowed = view is ChaseView && Type != IMPACTCAMERATYPE.PUTT;
        if (Phase < IMPACTCAMERAPHASE.FLY) view = BeginFlight(golfer, ball);
        if (view is GolferView) return;
        CEngine engine = CEngine.Instance!;
        if (CUtil.GetDistXZ(RoundCamera.m_sCurPos, ball.Position) > engine.m_fShotSkipCameraDist)
        {
            Cut();
            Vector3 point = ball.Position + BallMaths.UnitXZ(RoundCamera.m_sCurPos - ball.Position) * engine.m_fShotSkipCameraDist;
            MovePos(point with { Y = Terrain.GetTerrainHeight(point) + engine.m_fShotSkipCameraHeight });
            LookAtPos(ball.Position);
        }
        if (isFollowed) view = new ChaseView(this, golfer, ball); // start again from there
    }

    public ShotView BeginFlight(CPlayer golfer, in BallSnapshot ball)
    {
        Preset?.End();
        RoundCamera.SetFOV(CameraDirection.GetFOV(golfer));
        Framing.FrameFlight();
        spring.TurnMode = Set is IMPACTCAMERASET.PUTT_A04 or IMPACTCAMERASET.PUTT_A08 ? 4 : 5;
        if (GolferView.IsSuitable(this, golfer, ball)) return new GolferView(this, golfer, ball);
        if (Takeover?.Course == COURSE.SKYCASTLE) return new CastleFallView(this, ball);
        return ShouldGoToBall(golfer, ball) ? new ChaseView(this, golfer, ball) : new FlightView(this, golfer, ball);
    }

    /// <summary>
    /// Whether the camera goes directly to the ball, because it is about to rest, has landed far from the cup and rests soon, or lands
    /// beside a golfer who would hide it.
    /// </summary>
    bool ShouldGoToBall(CPlayer golfer, in BallSnapshot ball)
    {
        // seconds: watched from beside its path, it would be shown too briefly before the next cut
        const float FarDistance = 12f, MinViewDuration = 1.6f;
        if (Type == IMPACTCAMERATYPE.PUTT || Takeover is not null || !ball.IsEndKnown) return false;
        Vector3 restPosition = CPhysics.Instance.BallStoppedPosition;
        bool isFarFromCup = CUtil.GetDistXZ(restPosition, Terrain.GetHolePos()) > FarDistance;
        return GolferView.IsNearGolfer(golfer, restPosition) || ball.RestsWithin(ball.HasLanded && isFarFromCup ? 3f : MinViewDuration);
    }

    public void End() => Preset?.End();

    /// <summary>Makes the golfer transparent if the ball hardly moves and lies behind him, as when he aims a putt.</summary>
    /// <param name="isSolid">Whether the golfer becomes solid if he isn't in the way.</param>
    public static void UpdateGolferTransparency(CPlayer golfer, in BallSnapshot ball, bool isSolid)
    {
        const float HalfWidth = 0.3f; // half his width
        // a golfer behind the ball hides nothing
        Vector3 inFrontOfBall = ball.Position + BallMaths.UnitXZ(RoundCamera.m_sCurPos - ball.Position) * HalfWidth;
        if (!RoundCamera.IsCeremony && GolferView.IsGolferInFront(golfer, RoundCamera.m_sCurPos, inFrontOfBall, HalfWidth))
            golfer.MakeSeeThrough();
        else if (isSolid || RoundCamera.IsCeremony) golfer.MakeOpaque();
    }

    /// <summary>Ignored during a ceremony, which shows the golfer or the cup instead.</summary>
    public static void MovePos(Vector3 position)
    {
        if (!RoundCamera.IsCeremony) RoundCamera.MovePos(position);
    }

    public static void LookAtPos(Vector3 point)
    {
        if (!RoundCamera.IsCeremony) RoundCamera.LookAtPos(point);
    }

    public void SpringTo(Vector3 target, float seconds) =>
        MovePos(CUtil.SpringDamp(RoundCamera.m_sCurPos, target, spring.MoveStiffness, 0f, seconds));

    /// <summary>Turns the camera towards a point at the speed of its spring.</summary>
    public void SpringLookAt(Vector3 target, in BallSnapshot ball, float seconds)
    {
        Vector3 direction = BallMaths.Unit(target - RoundCamera.m_sCurPos);
        LookAtPos(RoundCamera.m_sCurPos + CUtil.SpringDamp(RoundCamera.m_sCurLookVector, direction, spring.TurnStiffness, 0f, seconds));
        spring.AdaptTurnStiffness(RoundCamera.m_sCurLookVector, direction, ball, seconds);
    }

    public void StartZoom(Zoom zoom, float from)
    {
        Zoom = zoom;
        RoundCamera.SetFOV(from);
    }

    public void StepZoom(in BallSnapshot ball, float seconds)
    {
        if (Zoom is not { } zoom || RoundCamera.MainCamera is not { } camera || zoom.AfterStrike && ball.Time <= 0f) return;
        if (ball.IsSettling) Zoom = zoom = zoom with { Stiffness = MathF.Max(zoom.Stiffness - seconds * 0.0015f, 0.0005f) };
        RoundCamera.SetFOV(CUtil.SpringDamp(camera.FieldOfView, zoom.FieldOfView, zoom.Stiffness, seconds));
    }

    /// <summary>Moves the camera beside the ball's path to wait for it.</summary>
    public void MoveBesideFlight(CPlayer golfer, in BallSnapshot ball)
    {
        // the highest point isn't known yet
        if (Site?.XzPivot == BALLDROPCAMERAXZPIVOT.HIGHEST && CPhysics.Instance.m_nHighestPointIndex == 0)
            SiteNumber = BALLDROPCAMERASITE.COUNT;
        if (SiteNumber == BALLDROPCAMERASITE.SITE_3)
            (Framing.MaxBallDegrees, Framing.MinGroundDegrees, spring.TurnMode, spring.MoveStiffness) = (7f, 0f, 6, 0.07f);
        if (IsDefaultSite) (Framing.MinGroundDegrees, spring.MoveStiffness, Chase) = (-5f, 0.01f, Chase with { HeightRatio = 0.4f });
        MovePos(FlightViewpoint.Find(this, golfer, ball));
    }
}
