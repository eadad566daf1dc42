using System.Numerics;

namespace Plumefrolic;

/// <summary>The preset camera for a type of shot. It shows the strike and moves the round's camera.</summary>
sealed class PreparedCamera(PresetCamera camera, CourseTakeover? takeover)
{
    /// <summary>How far below a high ball the camera looks, so that the ground stays visible and texts fit above the ball.</summary>
    const float GroundShare = 0.03f;

    /// <summary>Seconds before the ball lands at which the camera leaves the golfer.</summary>
    const float LandingLead = 1.5f;

    /// <summary>The minimum time in seconds that it is shown after the strike, to avoid two cuts in quick succession.</summary>
    public const float MinViewDuration = 0.6f;

    /// <summary>Seconds of undisturbed flight that are needed to show the golfer instead of the ball.</summary>
    const float UndisturbedFlight = 3f;

    /// <summary>The point of the early flight that is used to test whether a tree hides the ball from the camera.</summary>
    static readonly Vector3 FirstFlight = new(0f, 2.5f, 14f);

    static readonly string[] IMPACTCAMERAFOLDERSTR = ["Normal", "Approach", "Putt", "Skill", "Perfect", "LookCharacter"];

    /// <summary>The time of the preset at which the view is cut to it. An earlier view stays until then.</summary>
    float firstSeen;

    public bool RidesOnBall => camera.RidesOnBall;

    /// <summary>Whether this camera is in control now.</summary>
    public bool IsShown { get; private set; }

    /// <summary>
    /// Prefers the golfer's own preset over the common one. Null if there is no usable one: the camera then stays where the golfer aimed.
    /// </summary>
    public static PreparedCamera? Find(SceneObject? all, IMPACTCAMERASET set, CPlayer golfer, CourseTakeover? takeover)
    {
        string kind = set.ToString();
        string name = kind[(kind.IndexOf('_') + 1)..] + "Camera";
        if (set == IMPACTCAMERASET.LOOKCHARACTER_A01)
            name = (golfer.GetImpactZone() <= eIMPACT_ZONE.GOOD ? "Driver_Good_" : "Driver_Bad_") + name;
        string folder = IMPACTCAMERAFOLDERSTR[(int)ShotCameraChoice.TypeOf(set)];
        SceneObject? holder = all?.Child($"{folder}/{golfer.mCharType}_{name}") ?? all?.Child($"{folder}/{name}");
        if (holder?.Get<PresetCamera>() is not { } found) return null;
        if (takeover is not null) return new PreparedCamera(found, takeover with { Stand = OpenSide(found, takeover) });
        var prepared = new PreparedCamera(found, takeover: null);
        return prepared.IsUsable(golfer) && (set != IMPACTCAMERASET.APPROACH_A04 || prepared.SeesFall(golfer)) ? prepared : null;
    }

    CameraStand StandOf(CPlayer golfer, Vector3 ball) => takeover?.Stand
        ?? CameraStand.Beside(golfer, camera.RidesOnBall ? ball : golfer.m_sBallSourcePosition, ShotCamera.GetAimDirection(golfer));

    /// <summary>
    /// Courses take over balls among their own posts and kites, so the camera looks from the side where fewer of them hide the ball.
    /// </summary>
    static CameraStand OpenSide(PresetCamera camera, CourseTakeover takeover)
    {
        CameraStand other = takeover.Stand with { Side = -takeover.Stand.Side };
        return HiddenMoments(camera, other, takeover.Since) < HiddenMoments(camera, takeover.Stand, takeover.Since)
            ? other : takeover.Stand;
    }

    static int HiddenMoments(PresetCamera camera, CameraStand stand, float since)
    {
        const float Step = 0.1f;
        CPhysics flight = CPhysics.Instance;
        int hidden = 0;
        for (float time = camera.Start; time < camera.End; time += Step)
        {
            Vector3 eye = stand.Eye(camera.At(time).Place);
            Vector3 ball = flight.m_sBallPosRecord[Math.Min((int)((since + time) / CConst.S_UNIT_SEC), flight.m_nBallTraceOffset)];
            if (!CameraStand.IsOpen(eye, ball) || Landscape.Current?.Hides(ball, eye) == true) hidden++;
        }
        return hidden;
    }

    /// <summary>
    /// Whether nothing stands between the ball and the camera's path, or between the end of that path and the ball's early flight.
    /// </summary>
    bool IsUsable(CPlayer golfer)
    {
        const float Step = 0.2f;
        CameraStand stand = StandOf(golfer, golfer.m_sBallSourcePosition);
        Vector3 shown = stand.Point(new Vector3(0f, 0.3f, 0f));
        for (float time = camera.Start; time < camera.End + Step; time += Step)
        {
            Vector3 eye = stand.Eye(camera.At(time).Place);
            if (!CameraStand.IsFree(shown, eye) || Landscape.Current?.Hides(shown, eye) == true) return false;
            // hidden behind the edge of a bank or bunker
            if (time <= 0f && !CameraStand.IsOpen(eye, stand.Point(Vector3.UnitY * CConst.BALL_RADIUS))) return false;
        }
        return golfer.IsPutting() || CameraStand.IsFree(stand.Eye(camera.At(camera.End).Place), stand.Point(FirstFlight));
    }

    /// <summary>
    /// Whether a camera that stays near the ground until the ball has landed sees that place, and not just the edge of a bunker.
    /// </summary>
    bool SeesFall(CPlayer golfer) =>
        FlightPlace.SeesFall(StandOf(golfer, golfer.m_sBallSourcePosition).Eye(camera.At(MinViewDuration).Place), golfer);

    /// <summary>The time that the preset cameras use.</summary>
    float StagedTime(CPlayer golfer, in BallSnapshot ball) =>
        takeover is null ? golfer.Swing.SecondsSinceStrike : ball.Time - takeover.Since;

    /// <summary>Whether its start time has been reached.</summary>
    public bool IsDue(CPlayer golfer, in BallSnapshot ball) => StagedTime(golfer, ball) >= camera.Start;

    /// <summary>Starts the view. Leaves out a close-up of the golfer if the ball is about to hit something.</summary>
    public void Begin(CPlayer golfer, ShotCamera shot, in BallSnapshot ball)
    {
        if (shot.Type == IMPACTCAMERATYPE.LOOKCHARACTER && CPhysics.Instance.MeetsAnythingWithin(UndisturbedFlight)) return;
        IsShown = true;
        firstSeen = camera.FirstSeen(StagedTime(golfer, ball));
        golfer.MakeOpaque();
        shot.Cut();
        Show(golfer, ball);
    }

    public void Show(CPlayer golfer, in BallSnapshot ball)
    {
        if (!IsShown || Eye.IsCeremony) return;
        CameraStand stand = StandOf(golfer, ball.Place);
        PresetView view = camera.At(MathF.Max(StagedTime(golfer, ball), firstSeen));
        Vector3 eye = stand.Eye(view.Place);
        Vector3 way = BallMaths.Unit(ball.Place - eye);
        way.Y -= Math.Clamp(way.Y, 0f, GroundShare);
        ShotCamera.MovePos(eye);
        ShotCamera.LookAtPos(eye + Vector3.Lerp(BallMaths.Unit(stand.Point(view.Look) - eye), way, view.Ball));
        Eye.SetFOV(view.FieldOfView);
    }

    /// <summary>Long shots are shown until the preset ends, unless the ball hits something before.</summary>
    public bool IsOver(CPlayer golfer, in BallSnapshot ball)
    {
        float time = golfer.Swing.SecondsSinceStrike;
        return time >= camera.End || time > MinViewDuration
            && (CPhysics.Instance.IsAfterFirstObjectBound() || ball.Time > ball.BounceTime - LandingLead);
    }

    public void End()
    {
        IsShown = false;
        CEffectManager.Instance?.Stop(INGAMEEFFECT.IGE_CAMERA_CHASING);
    }
}
