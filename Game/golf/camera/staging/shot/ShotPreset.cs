using System.Numerics;

namespace Plumefrolic;

/// <summary>The preset camera for a type of shot. It shows the strike and moves the round's camera.</summary>
sealed class ShotPreset(PresetCamera camera, CourseTakeover? takeover)
{
    /// <summary>How far below a high ball the camera looks, so that the ground stays visible and texts fit above the ball.</summary>
    const float MaxPitchReduction = 0.03f;

    /// <summary>Seconds before the ball lands at which the camera leaves the golfer.</summary>
    const float LandingLeadTime = 1.5f;

    /// <summary>The minimum time in seconds that it is shown after the strike, to avoid two cuts in quick succession.</summary>
    public const float MinViewDuration = 0.6f;

    /// <summary>Seconds of undisturbed flight that are needed to show the golfer instead of the ball.</summary>
    const float MinUndisturbedTime = 3f;

    /// <summary>The point of the early flight that is used to test whether a tree hides the ball from the camera.</summary>
    static readonly Vector3 EarlyFlightPoint = new(0f, 2.5f, 14f);

    static readonly string[] IMPACTCAMERAFOLDERSTR = ["Normal", "Approach", "Putt", "Skill", "Perfect", "LookCharacter"];

    /// <summary>The time of the preset at which the view is cut to it. An earlier view stays until then.</summary>
    float firstVisibleTime;

    public bool RidesOnBall => camera.RidesOnBall;

    /// <summary>Whether this camera is in control now.</summary>
    public bool IsShown { get; private set; }

    /// <summary>
    /// Prefers the golfer's own preset over the common one. Null if there is no usable one: the camera then stays where the golfer aimed.
    /// </summary>
    public static ShotPreset? Find(SceneObject? presets, IMPACTCAMERASET set, CPlayer golfer, CourseTakeover? takeover)
    {
        string setName = set.ToString();
        string name = setName[(setName.IndexOf('_') + 1)..] + "Camera";
        if (set == IMPACTCAMERASET.LOOKCHARACTER_A01)
            name = (golfer.GetImpactZone() <= eIMPACT_ZONE.GOOD ? "Driver_Good_" : "Driver_Bad_") + name;
        string folder = IMPACTCAMERAFOLDERSTR[(int)ShotCameraChoice.GetCameraType(set)];
        SceneObject? presetObject = presets?.FindChild($"{folder}/{golfer.mCharType}_{name}") ?? presets?.FindChild($"{folder}/{name}");
        if (presetObject?.Get<PresetCamera>() is not { } camera) return null;
        if (takeover is not null) return new ShotPreset(camera, takeover with { Anchor = ChooseOpenSide(camera, takeover) });
        var preset = new ShotPreset(camera, takeover: null);
        return preset.IsUsable(golfer) && (set != IMPACTCAMERASET.APPROACH_A04 || preset.CanSeeLanding(golfer)) ? preset : null;
    }

    CameraAnchor GetAnchor(CPlayer golfer, Vector3 ball) => takeover?.Anchor
        ?? CameraAnchor.ForGolfer(golfer, camera.RidesOnBall ? ball : golfer.m_sBallSourcePosition, ShotCamera.GetAimDirection(golfer));

    /// <summary>
    /// Courses take over balls among their own posts and kites, so the camera looks from the side where fewer of them hide the ball.
    /// </summary>
    static CameraAnchor ChooseOpenSide(PresetCamera camera, CourseTakeover takeover)
    {
        CameraAnchor mirrored = takeover.Anchor with { SideSign = -takeover.Anchor.SideSign };
        return CountHiddenMoments(camera, mirrored, takeover.StartTime) < CountHiddenMoments(camera, takeover.Anchor, takeover.StartTime)
            ? mirrored : takeover.Anchor;
    }

    static int CountHiddenMoments(PresetCamera camera, CameraAnchor anchor, float startTime)
    {
        const float Step = 0.1f;
        CPhysics physics = CPhysics.Instance;
        int count = 0;
        for (float time = camera.Start; time < camera.End; time += Step)
        {
            Vector3 cameraPosition = anchor.GetPositionAboveGround(camera.GetView(time).Place);
            Vector3 ball = physics.m_sBallPosRecord[Math.Min((int)((startTime + time) / CConst.S_UNIT_SEC), physics.m_nBallTraceOffset)];
            if (!CameraAnchor.IsFreeOfObjectsAndHills(cameraPosition, ball) || Landscape.Current?.Hides(ball, cameraPosition) == true)
                count++;
        }
        return count;
    }

    /// <summary>
    /// Whether nothing stands between the ball and the camera's path, or between the end of that path and the ball's early flight.
    /// </summary>
    bool IsUsable(CPlayer golfer)
    {
        const float Step = 0.2f;
        CameraAnchor anchor = GetAnchor(golfer, golfer.m_sBallSourcePosition);
        Vector3 nearBall = anchor.ToWorldPoint(new Vector3(0f, 0.3f, 0f));
        for (float time = camera.Start; time < camera.End + Step; time += Step)
        {
            Vector3 cameraPosition = anchor.GetPositionAboveGround(camera.GetView(time).Place);
            if (!CameraAnchor.IsFreeOfObjects(nearBall, cameraPosition) || Landscape.Current?.Hides(nearBall, cameraPosition) == true)
                return false;
            // hidden behind the edge of a bank or bunker
            if (time <= 0f && !CameraAnchor.IsFreeOfObjectsAndHills(cameraPosition,
                anchor.ToWorldPoint(Vector3.UnitY * CConst.BALL_RADIUS)))
                return false;
        }
        return golfer.IsPutting() || CameraAnchor.IsFreeOfObjects(anchor.GetPositionAboveGround(camera.GetView(camera.End).Place),
            anchor.ToWorldPoint(EarlyFlightPoint));
    }

    /// <summary>
    /// Whether a camera that stays near the ground until the ball has landed sees that place, and not just the edge of a bunker.
    /// </summary>
    bool CanSeeLanding(CPlayer golfer) =>
        FlightViewpoint.CanSeeLanding(GetAnchor(golfer,
            golfer.m_sBallSourcePosition).GetPositionAboveGround(camera.GetView(MinViewDuration).Place), golfer);

    /// <summary>The time that the preset cameras use.</summary>
    float GetPresetTime(CPlayer golfer, in BallSnapshot ball) =>
        takeover is null ? golfer.Swing.SecondsSinceStrike : ball.Time - takeover.StartTime;

    /// <summary>Whether its start time has been reached.</summary>
    public bool IsDue(CPlayer golfer, in BallSnapshot ball) => GetPresetTime(golfer, ball) >= camera.Start;

    /// <summary>Starts the view. Leaves out a close-up of the golfer if the ball is about to hit something.</summary>
    public void Begin(CPlayer golfer, ShotCamera shot, in BallSnapshot ball)
    {
        if (shot.Type == IMPACTCAMERATYPE.LOOKCHARACTER && CPhysics.Instance.HitsAnythingWithin(MinUndisturbedTime)) return;
        IsShown = true;
        firstVisibleTime = camera.GetFirstVisibleTime(GetPresetTime(golfer, ball));
        golfer.MakeOpaque();
        shot.Cut();
        Show(golfer, ball);
    }

    public void Show(CPlayer golfer, in BallSnapshot ball)
    {
        if (!IsShown || RoundCamera.IsCeremony) return;
        CameraAnchor anchor = GetAnchor(golfer, ball.Position);
        PresetView view = camera.GetView(MathF.Max(GetPresetTime(golfer, ball), firstVisibleTime));
        Vector3 cameraPosition = anchor.GetPositionAboveGround(view.Place);
        Vector3 direction = BallMaths.Unit(ball.Position - cameraPosition);
        direction.Y -= Math.Clamp(direction.Y, 0f, MaxPitchReduction);
        ShotCamera.MovePos(cameraPosition);
        ShotCamera.LookAtPos(cameraPosition
            + Vector3.Lerp(BallMaths.Unit(anchor.ToWorldPoint(view.Look) - cameraPosition), direction, view.Ball));
        RoundCamera.SetFOV(view.FieldOfView);
    }

    /// <summary>Long shots are shown until the preset ends, unless the ball hits something before.</summary>
    public bool IsOver(CPlayer golfer, in BallSnapshot ball)
    {
        float time = golfer.Swing.SecondsSinceStrike;
        return time >= camera.End || time > MinViewDuration
            && (CPhysics.Instance.IsAfterFirstObjectBound() || ball.Time > ball.BounceTime - LandingLeadTime);
    }

    public void End()
    {
        IsShown = false;
        CEffectManager.Instance?.Stop(INGAMEEFFECT.IGE_CAMERA_CHASING);
    }
}
