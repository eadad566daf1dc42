using System.Numerics;

namespace Plumefrolic;

/// <summary>The camera that is prepared for a kind of shot. It shows the strike, and the eye goes where it leads.</summary>
sealed class PreparedCamera(PresetCamera camera, CourseTakeover? takeover)
{
    /// <summary>So much the eye looks below a ball that is high up: ground stays in the picture, and words stand above the ball.</summary>
    const float GroundShare = 0.03f;

    /// <summary>Seconds of the flight by which the eye leaves the golfer before the ball comes down.</summary>
    const float LandingLead = 1.5f;

    /// <summary>Seconds after the strike for which it is seen at least: the picture would else change twice within a blink.</summary>
    public const float ShortestLook = 0.6f;

    /// <summary>Seconds of a flight that leave time to look at the golfer instead.</summary>
    const float UndisturbedFlight = 3f;

    /// <summary>A ball on its way is sought here, to know whether a tree hides it from the eye.</summary>
    static readonly Vector3 FirstFlight = new(0f, 2.5f, 14f);

    static readonly string[] IMPACTCAMERAFOLDERSTR = ["Normal", "Approach", "Putt", "Skill", "Perfect", "LookCharacter"];

    /// <summary>Its moment at which the picture changes to it, or stays until then.</summary>
    float firstSeen;

    public bool RidesOnBall => camera.RidesOnBall;

    /// <summary>Whether the eye is led by this camera now.</summary>
    public bool IsShown { get; private set; }

    /// <summary>
    /// A golfer may have a camera of its own; most are for all. Without a usable one the eye stays where the golfer aimed.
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
        ?? CameraStand.Beside(golfer, camera.RidesOnBall ? ball : golfer.m_sBallSourcePosition, ShotCamera.AimDirection(golfer));

    /// <summary>
    /// A course takes balls among its own posts and kites: the eye looks on from the side where fewer of them come before the ball.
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

    /// <summary>Nothing may stand between the ball and the camera's way, nor between its end and the ball's first flight.</summary>
    bool IsUsable(CPlayer golfer)
    {
        const float Step = 0.2f;
        CameraStand stand = StandOf(golfer, golfer.m_sBallSourcePosition);
        Vector3 shown = stand.Point(new Vector3(0f, 0.3f, 0f));
        for (float time = camera.Start; time < camera.End + Step; time += Step)
        {
            Vector3 eye = stand.Eye(camera.At(time).Place);
            if (!CameraStand.IsFree(shown, eye) || Landscape.Current?.Hides(shown, eye) == true) return false;
            // behind the edge of a bank or bunker
            if (time <= 0f && !CameraStand.IsOpen(eye, stand.Point(Vector3.UnitY * CConst.BALL_RADIUS))) return false;
        }
        return golfer.IsPutting() || CameraStand.IsFree(stand.Eye(camera.At(camera.End).Place), stand.Point(FirstFlight));
    }

    /// <summary>An eye that stays near the ground until the ball is down must not look at the edge of a bunker meanwhile.</summary>
    bool SeesFall(CPlayer golfer) =>
        FlightPlace.SeesFall(StandOf(golfer, golfer.m_sBallSourcePosition).Eye(camera.At(ShortestLook).Place), golfer);

    /// <summary>The time by which the prepared cameras move.</summary>
    float StagedTime(CPlayer golfer, in BallSight ball) => takeover is null ? golfer.Swing.SecondsSinceStrike : ball.Time - takeover.Since;

    /// <summary>Whether its first moment has come.</summary>
    public bool IsDue(CPlayer golfer, in BallSight ball) => StagedTime(golfer, ball) >= camera.Start;

    /// <summary>Nobody looks at the golfer's face while the ball meets a tree.</summary>
    public void Begin(CPlayer golfer, ShotCamera shot, in BallSight ball)
    {
        if (shot.Type == IMPACTCAMERATYPE.LOOKCHARACTER && CPhysics.Instance.MeetsAnythingWithin(UndisturbedFlight)) return;
        IsShown = true;
        firstSeen = camera.FirstSeen(StagedTime(golfer, ball));
        golfer.MakeOpaque();
        shot.Cut();
        Show(golfer, ball);
    }

    public void Show(CPlayer golfer, in BallSight ball)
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

    /// <summary>Long shots are seen to the preset's end, unless the ball meets something before.</summary>
    public bool IsOver(CPlayer golfer, in BallSight ball)
    {
        float time = golfer.Swing.SecondsSinceStrike;
        return time >= camera.End || time > ShortestLook
            && (CPhysics.Instance.IsAfterFirstObjectBound() || ball.Time > ball.BounceTime - LandingLead);
    }

    public void End()
    {
        IsShown = false;
        CEffectManager.Instance?.Stop(INGAMEEFFECT.IGE_CAMERA_CHASING);
    }
}
