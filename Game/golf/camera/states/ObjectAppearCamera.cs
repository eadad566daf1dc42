using System.Numerics;

namespace Plumefrolic;

/// <summary>Shows the thing that a special skill puts into the ball's way, and hands the golfer on to the swing.</summary>
sealed class ObjectAppearCamera : CameraBaseState
{
    // Where the eye stands beside a ball that is about to fly into a ring
    const float RingSide = 0.83f;
    const float RingAbove = 0.55f;
    const float RingBack = 2.5f;
    const float RingPitch = -4.958f;
    const float RingYaw = -15.32f;

    /// <summary>The most by which the eye may look over or under the ring, for a metre to it.</summary>
    const float RingRoom = 0.24f;

    float time;

    /// <summary>Where it is, as long as it is looked at.</summary>
    public Vector3? Thing { get; private set; }

    static SkillSetting Times => SkillSetting.Instance;

    public override void OnEnter(State? oldState)
    {
        base.OnEnter(oldState);
        (time, Thing) = (0f, null);
    }

    public override void Update()
    {
        if (Golfer is not { } golfer) return;
        float before = time, end = golfer.IsSkillUse(SKILL.WORMHOLE) ? Times.BUBBLESHOT_APPEARENDTIME : Times.BUBBLESHOT_CAMERABACKTIME;
        time += Eye.m_fRuntime;
        if (before < Times.BUBBLESHOT_APPEARSTARTTIME && time >= Times.BUBBLESHOT_APPEARSTARTTIME) Show(golfer);
        if (time >= end) golfer.EndObjectAppear(); // the golfer is seen at once, as he calls the skill
    }

    void Show(CPlayer golfer)
    {
        CPhysics shot = CPhysics.Instance;
        Dissolve.Begin(CConst.CAMERA_FADE_TIME);
        if (golfer.IsSkillUse(SKILL.WORMHOLE))
        {
            SoundManager.Instance?.PlayGameSE("SE_Skill_WormHole", 1f);
            Vector3 ring = shot.m_sWormHoleInPosition;
            Thing = ring;
            EffectTriggerImpact.Instance?.Play("SKILL/WORMHOLE_START", ring, shot.m_sWormHoleInRotation);
            ShowRing(CameraStand.Beside(golfer, golfer.m_sBallSourcePosition, BallMaths.UnitXZ(ring - golfer.m_sBallSourcePosition)), ring);
            return;
        }
        bool jelly = golfer.IsSkillUse(SKILL.JELLYSHOT);
        Vector3 thing = jelly ? shot.m_sJellyPosition : shot.m_sBubblePosition;
        Thing = thing;
        EffectTriggerImpact.Instance?.Play(jelly ? "SKILL/JELLYSHOT_START" : "SKILL/BUBBLESHOT_START", thing);
        Vector3 ahead = BallMaths.UnitXZ(thing - golfer.m_sBallSourcePosition);
        Vector3 away = Vector3.Transform(ahead, Turn.About(Vector3.UnitY, -Times.BUBBLESHOT_CAMERAANGLE));
        Eye.MovePos(new CameraStand(thing, away).Eye(new Vector3(0f, Times.BUBBLESHOT_CAMERAHEIGHT, Times.BUBBLESHOT_CAMERADIST)));
        Eye.LookAtPos(thing + Vector3.UnitY);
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
