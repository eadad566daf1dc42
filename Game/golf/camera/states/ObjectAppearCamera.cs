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
    const float RingRoom = 0.24f;

    float time;

    /// <summary>The view of the golfer before this state.</summary>
    (Vector3 Eye, Vector3 Look) before;

    /// <summary>The object's position while it is shown.</summary>
    public Vector3? Thing { get; private set; }

    public override void OnEnter(State? oldState)
    {
        base.OnEnter(oldState);
        (time, Thing, before) = (0f, null, (Eye.m_sCurPos, Eye.m_sCurLook));
    }

    /// <summary>The path of the shot, and with it the ring's position, is only known after the state has begun.</summary>
    void LookAtThing(CPlayer golfer)
    {
        if (PlaceOf(golfer) is not { } thing) return;
        Thing = thing;
        Dissolve.Begin(CConst.CAMERA_FADE_TIME);
        Vector3 ahead = BallMaths.UnitXZ(thing - golfer.m_sBallSourcePosition);
        if (golfer.IsSkillUse(SKILL.WORMHOLE))
        {
            ShowRing(CameraStand.Beside(golfer, golfer.m_sBallSourcePosition, ahead), thing);
            return;
        }
        Vector3 away = Vector3.Transform(ahead, Turn.About(Vector3.UnitY, -SkillTuning.BUBBLESHOT_CAMERAANGLE));
        Eye.MovePos(
            new CameraStand(thing, away).Eye(new Vector3(0f, SkillTuning.BUBBLESHOT_CAMERAHEIGHT, SkillTuning.BUBBLESHOT_CAMERADIST)));
        Eye.LookAtPos(thing + Vector3.UnitY);
    }

    /// <summary>Null if the ball doesn't pass any such object.</summary>
    static Vector3? PlaceOf(CPlayer golfer)
    {
        CPhysics shot = CPhysics.Instance;
        Vector3 point = golfer.IsSkillUse(SKILL.WORMHOLE) ? shot.m_sWormHoleInPosition
            : golfer.IsSkillUse(SKILL.JELLYSHOT) ? shot.m_sJellyPosition
            : shot.m_sBubblePosition;
        return point == Vector3.Zero ? null : point;
    }

    public override void Update()
    {
        if (Golfer is not { } golfer) return;
        if (time == 0f && Thing is null) LookAtThing(golfer);
        float last = time;
        time += Eye.m_fRuntime;
        if (Thing is { } thing && Comes(SkillTuning.BUBBLESHOT_APPEARSTARTTIME)) Appear(golfer, thing);
        if (Thing is not null && !golfer.IsSkillUse(SKILL.WORMHOLE) && Comes(SkillTuning.BUBBLESHOT_CAMERABACKTIME)) Return();
        if (time >= SkillTuning.BUBBLESHOT_APPEARENDTIME) golfer.EndObjectAppear();

        bool Comes(float moment) => last < moment && time >= moment;
    }

    static void Appear(CPlayer golfer, Vector3 thing)
    {
        if (golfer.IsSkillUse(SKILL.WORMHOLE))
        {
            SoundManager.Instance?.PlayGameSE("SE_Skill_WormHole", 1f);
            EffectTriggerImpact.Instance?.Play("SKILL/WORMHOLE_START", thing, CPhysics.Instance.m_sWormHoleInRotation);
        }
        else EffectTriggerImpact.Instance?.Play(golfer.IsSkillUse(SKILL.JELLYSHOT) ? "SKILL/JELLYSHOT_START" : "SKILL/BUBBLESHOT_START",
            thing);
    }

    void Return()
    {
        Thing = null;
        Dissolve.Begin(CConst.CAMERA_FADE_TIME);
        Eye.MovePos(before.Eye);
        Eye.LookAtPos(before.Look);
    }

    static void ShowRing(CameraStand stand, Vector3 ring)
    {
        Vector3 eye = stand.Eye(new Vector3(RingSide, RingAbove, -RingBack));
        Vector3 look = Vector3.Transform(Vector3.UnitZ, Turn.About(Vector3.UnitX, RingPitch) * Turn.About(Vector3.UnitY, RingYaw));
        float rise = BallMaths.Unit(ring - eye).Y;
        look.Y = Math.Clamp(look.Y, rise - RingRoom, rise + RingRoom);
        Eye.MovePos(eye);
        Eye.LookAtPos(eye + stand.Point(look) - stand.Middle);
    }
}
