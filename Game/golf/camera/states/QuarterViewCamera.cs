using System.Numerics;
using static Plumefrolic.CameraDirection;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>
/// The map, on which the player drags the aim to where the ball should go. It is seen from behind and above, or steeply from above; a putt
/// is always seen from above.
/// </summary>
sealed partial class QuarterViewCamera : CameraBaseState
{
    /// <summary>The camera's minimum height above the viewed point.</summary>
    const float MinHeight = 1f;

    const float MinAimDistance = 3f;
    const float MaxSpring = 0.1f;

    /// <summary>The view for a club's reach: the maximum distance, and the pitch.</summary>
    readonly record struct ClubView(eCLUB_TYPE MinClub, float Distance, float Angle);

    static readonly ClubView[] ClubViews =
    [
        new(eCLUB_TYPE.CT_PW, QuarterviewNormalDistPW, QuarterviewNormalAnglePW),
        new(eCLUB_TYPE.CT_6I, QuarterviewNormalDist6I, QuarterviewNormalAngle6I),
        new(eCLUB_TYPE.CT_HB, QuarterviewNormalDist3I, QuarterviewNormalAngle3I),
        new(eCLUB_TYPE.CT_1W, QuarterviewNormalDist1W, QuarterviewNormalAngle1W),
    ];

    bool isTargetOnGreen;
    eCLUB_TYPE distanceClub;
    eCLUB_TYPE club;
    (SKILL Normal, SKILL Special) skills;

    /// <summary>Set while the whole view changes, so that the pitch and the flag follow the movement.</summary>
    bool m_bCameraMoving;

    bool m_bPutting;
    float m_fLookOffsetForward;
    float m_fLookOffsetRight;
    Vector3 startEye;
    Vector3 startLook;
    Vector3 endEye;
    Vector3 endLook;
    Vector3 endTarget;
    float startPitch;
    float spring;
    float progress;

    public bool IsTopView { get; private set; }

    internal override float Near => 2f;

    public override void OnEnter(State? oldState)
    {
        base.OnEnter(oldState);
        if (Golfer is not { } golfer) return;
        m_bCameraMoving = oldState is FixedCamera;
        distanceClub = club = golfer.m_eClubType;
        isTargetOnGreen = Terrain.GetTerrainType(Target.AimPosition) == eTERRAIN_TYPE.GREEN;
        m_bPutting = IsTopView = golfer.IsPutting();
        m_fLookOffsetForward = m_fLookOffsetRight = 0f;
        skills = GetSkills(golfer);
        if (ReferenceEquals(oldState, this) && !m_bPutting) // centre the whole path from the ball to the aim
            m_fLookOffsetForward = -0.5f * CUtil.GetDistXZ(golfer.GetBallPos(), Target.AimPosition);
        Terrain.SetGuideEnable(true);
        Terrain.SetHoleCupCursor(false, eCLUB_TYPE.CT_MP); // the map has its own markers
        Hud?.UIGameBaseActive(!m_bPutting && golfer.m_bMyPlayer, typeof(UICameraView));
        Quests.ShowShotInfo();
        RoundCamera.ResetLift();
        RoundCamera.SetFOV(CameraFOV);
        SetLerpTrace(resetPos: true, startLerpTime: 0f);
        SoundManager.Instance?.PlayGameSE("SE_Play_UI_map_touch", 1f);
    }

    public override void OnExit(State? newState)
    {
        observed.Finish(ReferenceEquals(newState, this) ? null : Golfer);
        base.OnExit(newState);
        Terrain.SetGuideEnable(false);
        Hud?.UIGameBaseActive(false, typeof(UICameraView));
        Golfer?.ShowCupRing();
        Quests.HideShotInfo();
        RoundCamera.ResetLift();
        SoundManager.Instance?.PlayGameSE("SE_Play_UI_map_touch", 1f);
    }

    /// <summary>The chosen skills. They may change the length of a shot, and with it what the map should show.</summary>
    static (SKILL Normal, SKILL Special) GetSkills(CPlayer golfer) =>
        (golfer.GetCurSkill(SKILLTYPE.NORMAL), golfer.GetCurSkill(SKILLTYPE.SPECIAL));

    public void ToggleTopviewState()
    {
        if (m_bPutting) return; // a putt has only one map, which a watcher may have opened before
        FinishObservedMove();
        (m_bCameraMoving, IsTopView) = (true, !IsTopView);
        m_fLookOffsetForward = m_fLookOffsetRight = 0f;
        SetLerpTrace(resetPos: true, startLerpTime: 0.9f);
    }

    /// <summary>Looks at the cup, wherever the aim is.</summary>
    public void SetCameraAtHole()
    {
        if (Golfer is not { } golfer) return;
        Vector3 forward = BallMaths.UnitXZ(Target.AimPosition - golfer.m_sBallSourcePosition);
        Vector3 aimToHole = Terrain.GetHolePos() - Target.AimPosition;
        m_fLookOffsetForward = Vector3.Dot(aimToHole, forward);
        m_fLookOffsetRight = aimToHole.X * forward.Z - aimToHole.Z * forward.X;
        SetLerpTrace(resetPos: true, startLerpTime: 0f);
    }

    Vector3 ViewedPoint => m_bPutting ? Terrain.GetHolePos() : Target.AimPosition;

    /// <param name="resetPos">Whether to use the distance that suits the club, instead of keeping the current one.</param>
    void SetLerpTrace(bool resetPos, float startLerpTime)
    {
        Vector3 target = ViewedPoint;
        Vector3 direction = BallMaths.Unit(target - RoundCamera.m_sCurPos);
        (startEye, startLook) = (RoundCamera.m_sCurPos, RoundCamera.m_sCurLookVector);
        startPitch = CUtil.GetAngleY(startLook, direction);
        if (direction.Y > startLook.Y) startPitch = -startPitch;
        SetLastPos(target, resetPos);
        (spring, progress) = (0f, startLerpTime);
    }

    void SetLastPos(Vector3 target, bool resetPos)
    {
        if (Golfer is not { } golfer) return;
        Vector3 ball = golfer.GetBallPos();
        Vector3 forward = BallMaths.UnitXZ(target - ball);
        var right = new Vector3(forward.Z, 0f, -forward.X);
        float distance = MathF.Max(CUtil.GetDistXZ(ball, target), MinAimDistance);
        target += forward * m_fLookOffsetForward + right * m_fLookOffsetRight;
        (float back, float above) = GetCameraOffset(distance);
        Vector3 cameraPosition = target - forward * back + Vector3.UnitY * above;
        float maxDistance = (IsTopView ? NEWCAMERA_TOPVIEW_MAXTARGETDIST : NEWCAMERA_QUARTERVIEW_MAXTARGETDIST) - 1f;
        if (Vector3.Distance(cameraPosition, target) > maxDistance)
            cameraPosition = target + BallMaths.Unit(cameraPosition - target) * maxDistance;
        float pitch = MathF.Asin(BallMaths.Unit(target - cameraPosition).Y);
        Vector3 look = Vector3.Normalize(forward + Vector3.UnitY * MathF.Tan(pitch));
        if (!resetPos) cameraPosition = target - look * Vector3.Distance(endTarget, endEye);
        if (cameraPosition.Y > target.Y + MinHeight || m_bCameraMoving) (endEye, endLook, endTarget) = (cameraPosition, look, target);
    }

    (float Back, float Above) GetCameraOffset(float distance)
    {
        if (m_bPutting) return (distance * 2f * TopviewPuttDistRatio, distance * 2f * TopviewPuttHeightRatio);
        if (IsTopView) return (distance * 2f * TopviewNormalDistRatio, distance * 2f * TopviewNormalHeightRatio);
        ClubView view = ClubViews[0];
        if (!isTargetOnGreen) view = Array.Find(ClubViews, candidate => distanceClub >= candidate.MinClub);
        float back = MathF.Min(distance + AddressNormalDist, view.Distance);
        return (back, back * MathF.Tan(-view.Angle * D2R));
    }

    public override void Update()
    {
        if (Golfer is not { } golfer) return;
        if (observed.IsMoving) FollowObserved(golfer, RoundCamera.m_fRuntime);
        bool hasClubChanged = golfer.m_eClubType != club;
        if (hasClubChanged || GetSkills(golfer) != skills)
        {
            bool isSkillCancelled = CPlayer.WorksAtCup(skills.Special) && !CPlayer.WorksAtCup(golfer.GetCurSkill(SKILLTYPE.SPECIAL));
            if (isSkillCancelled) m_fLookOffsetForward = m_fLookOffsetRight = 0f; // the map only showed the cup because of that skill
            (club, skills, m_bCameraMoving) = (golfer.m_eClubType, GetSkills(golfer), false);
            if (hasClubChanged && !dragged) (isTargetOnGreen, distanceClub) = (false, club);
            if (!dragged) SetLerpTrace(resetPos: golfer.m_bMyPlayer, startLerpTime: 0.5f);
        }
        Glide(RoundCamera.m_fRuntime);
    }

    void Glide(float runtime)
    {
        spring = MathF.Min(spring + 0.3f * runtime, MaxSpring);
        progress = MathF.Min(CUtil.SpringDamp(progress, 1f, spring, runtime), 1f);
        if (m_bPutting)
        {
            Vector3 hole = Terrain.GetHolePos();
            RoundCamera.MovePos(hole + InterpolateOnArc(startEye - hole, endEye - hole, progress));
        }
        else
        {
            RoundCamera.MovePos(Vector3.Lerp(startEye, endEye, progress));
            ScaleFlag();
        }
        RoundCamera.LookAtPos(RoundCamera.m_sCurPos + (m_bCameraMoving ? GetPitchedLook()
            : InterpolateOnArc(startLook, endLook, progress)));
    }

    /// <summary>Keeps the aim at the same height in the picture while the whole view changes.</summary>
    Vector3 GetPitchedLook()
    {
        Vector3 forward = BallMaths.UnitXZ(InterpolateOnArc(startLook with { Y = 0f }, endLook with { Y = 0f }, progress));
        float elevation = MathF.Asin(BallMaths.Unit(endTarget - RoundCamera.m_sCurPos).Y);
        return forward + Vector3.UnitY * MathF.Tan(elevation + startPitch * (1f - progress) * D2R);
    }

    /// <summary>Enlarges the flag with the distance, so that it is visible from anywhere.</summary>
    void ScaleFlag()
    {
        float distance = Vector3.Distance(RoundCamera.m_sCurPos, Terrain.GetHolePos());
        float fraction = m_bCameraMoving ? progress : 1f;
        float rootScale = 1f + (MathF.Max(1f, 0.02f * distance) - 1f) * fraction;
        float flagScale = 1f + (Math.Clamp((distance - 20f) * 0.03f + 1f, 1f, 2f) - 1f) * fraction;
        Terrain.SetFlagScale(rootScale, flagScale, 1f);
    }
}
