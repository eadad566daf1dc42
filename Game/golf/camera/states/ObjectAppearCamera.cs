using System.Numerics;

namespace Plumefrolic;

/// <summary>Shows the object that a special skill places in the ball's path, and then lets the golfer swing.</summary>
sealed class ObjectAppearCamera : CameraBaseState
{
    // The camera's position beside a ball that is about to fly into a ring
    const float RingSide = 0.83f;
    const float RingAbove = 0.55f;
    const float RingBack = 2.5f;
    const float RingPitch = -4.958f;
    const float RingYaw = -15.32f;

    /// <summary>How far the camera may look above or below the ring, per metre of distance.</summary>
    const float MaxRingSlope = 0.24f;

    float time;

    /// <summary>The view of the golfer before this state.</summary>
    (Vector3 Eye, Vector3 Look) before;

    /// <summary>The object's position while it is shown.</summary>
    public Vector3? ShownObject { get; private set; }

    public override void OnEnter(State? oldState)
    {
        base.OnEnter(oldState);
        (time, ShownObject, before) = (0f, null, (RoundCamera.m_sCurPos, RoundCamera.m_sCurLook));
    }

    /// <summary>The path of the shot, and with it the ring's position, is only known after the state has begun.</summary>
    void ShowObject(CPlayer golfer)
    {
        if (FindObject(golfer) is not { } objectPosition) return;
        ShownObject = objectPosition;
        Dissolve.Begin(CConst.CAMERA_FADE_TIME);
        Vector3 forward = BallMaths.UnitXZ(objectPosition - golfer.m_sBallSourcePosition);
        if (golfer.IsSkillUse(SKILL.WORMHOLE))
        {
            ShowRing(CameraAnchor.ForGolfer(golfer, golfer.m_sBallSourcePosition, forward), objectPosition);
            return;
        }
        Vector3 viewDirection = Vector3.Transform(forward, Turn.About(Vector3.UnitY, -SkillTuning.BUBBLESHOT_CAMERAANGLE));
        RoundCamera.MovePos(
            new CameraAnchor(objectPosition, viewDirection)
            .GetPositionAboveGround(new Vector3(0f, SkillTuning.BUBBLESHOT_CAMERAHEIGHT, SkillTuning.BUBBLESHOT_CAMERADIST)));
        RoundCamera.LookAtPos(objectPosition + Vector3.UnitY);
    }

    /// <summary>Null if the ball doesn't pass any such object.</summary>
    static Vector3? FindObject(CPlayer golfer)
    {
        CPhysics physics = CPhysics.Instance;
        Vector3 point = golfer.IsSkillUse(SKILL.WORMHOLE) ? physics.m_sWormHoleInPosition
            : golfer.IsSkillUse(SKILL.JELLYSHOT) ? physics.m_sJellyPosition
            : physics.m_sBubblePosition;
        return point == Vector3.Zero ? null : point;
    }

    public override void Update()
    {
        if (Golfer is not { } golfer) return;
        if (time == 0f && ShownObject is null) ShowObject(golfer);
        float previousTime = time;
        time += RoundCamera.m_fRuntime;
        if (ShownObject is { } objectPosition && HasJustReached(SkillTuning.BUBBLESHOT_APPEARSTARTTIME)) Appear(golfer, objectPosition);
        if (ShownObject is not null && !golfer.IsSkillUse(SKILL.WORMHOLE) && HasJustReached(SkillTuning.BUBBLESHOT_CAMERABACKTIME))
            ReturnToGolfer();
        if (time >= SkillTuning.BUBBLESHOT_APPEARENDTIME) golfer.EndObjectAppear();

        bool HasJustReached(float moment) => previousTime < moment && time >= moment;
    }

    static void Appear(CPlayer golfer, Vector3 objectPosition)
    {
        if (golfer.IsSkillUse(SKILL.WORMHOLE))
        {
            SoundManager.Instance?.PlayGameSE("SE_Skill_WormHole", 1f);
            EffectTriggerImpact.Instance?.Play("SKILL/WORMHOLE_START", objectPosition, CPhysics.Instance.m_sWormHoleInRotation);
        }
        else EffectTriggerImpact.Instance?.Play(golfer.IsSkillUse(SKILL.JELLYSHOT) ? "SKILL/JELLYSHOT_START" : "SKILL/BUBBLESHOT_START",
            objectPosition);
    }

    void ReturnToGolfer()
    {
        ShownObject = null;
        Dissolve.Begin(CConst.CAMERA_FADE_TIME);
        RoundCamera.MovePos(before.Eye);
        RoundCamera.LookAtPos(before.Look);
    }

    static void ShowRing(CameraAnchor anchor, Vector3 ring)
    {
        Vector3 cameraPosition = anchor.GetPositionAboveGround(new Vector3(RingSide, RingAbove, -RingBack));
        Vector3 look = Vector3.Transform(Vector3.UnitZ, Turn.About(Vector3.UnitX, RingPitch) * Turn.About(Vector3.UnitY, RingYaw));
        float ringSlope = BallMaths.Unit(ring - cameraPosition).Y;
        look.Y = Math.Clamp(look.Y, ringSlope - MaxRingSlope, ringSlope + MaxRingSlope);
        RoundCamera.MovePos(cameraPosition);
        RoundCamera.LookAtPos(cameraPosition + anchor.ToWorldPoint(look) - anchor.Center);
    }
}
