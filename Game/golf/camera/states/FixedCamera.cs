using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>
/// The view from behind the ball along the aim. Dragging sideways turns the aim, and for a putt, dragging up and down changes its length. A
/// tap on the course opens the map.
/// </summary>
sealed class FixedCamera : CameraBaseState
{
    const float MinSpring = 0.1f;
    const float MaxSpring = 0.2f;

    /// <summary>How much a putt grows per UI unit, as a share of the club's distance.</summary>
    const float PuttGrowthPerUnit = 0.001f;

    const float MinPuttDistance = 0.01f;

    const float ObservedSecondsPerDegree = 0.2f;

    /// <summary>Beyond this distance in metres, the view is cut instead of gliding.</summary>
    const float MaxGlideDistance = 1f;

    /// <summary>The same goes for larger differences in height, in metres, or in the field of view, in degrees.</summary>
    const float MaxGlideHeight = 0.1f, MaxGlideZoom = 2f;

    float progress = 1f;
    float spring;
    Vector3 startEye;
    Vector3 startLook;
    Vector3 endEye;
    Vector3 endLook;
    eCLUB_TYPE club;
    Vector3 aim;
    bool dragged;
    ObservedAim observed;

    public override void OnEnter(State? oldState)
    {
        base.OnEnter(oldState);
        if (Golfer is not { } golfer) return;
        bool isNear = IsNearAimView(CameraDirection.GetFOV(golfer));
        if (!isNear)
        {
            Dissolve.Begin(CAMERA_FADE_TIME);
            RoundCamera.MoveToStartPosition();
        }
        RoundCamera.SetFOV(CameraDirection.GetFOV(golfer));
        club = golfer.m_eClubType;
        SetLerpTrace(startLerpTime: isNear ? 0f : 1f);
    }

    static bool IsNearAimView(float fieldOfView) =>
        Vector3.Distance(RoundCamera.m_sCurPos, CameraManager.GetStartPosition()) < MaxGlideDistance
        && MathF.Abs(RoundCamera.LiftChange) < MaxGlideHeight
        && RoundCamera.MainCamera is { } camera && MathF.Abs(camera.FieldOfView - fieldOfView) < MaxGlideZoom;

    public override void OnExit(State? newState)
    {
        observed.Finish(ReferenceEquals(newState, this) ? null : Golfer);
        base.OnExit(newState);
    }

    /// <summary>Glides from the current view to the one that fits the aim.</summary>
    /// <param name="startLerpTime">1 to change immediately.</param>
    void SetLerpTrace(float startLerpTime)
    {
        if (Golfer is not { } golfer || Target.Instance is not { } target) return;
        aim = target.GetFullDistPosition();
        (startEye, startLook) = (RoundCamera.m_sCurPos, RoundCamera.m_sCurLookVector);
        endEye = CameraManager.GetStartPosition();
        endLook = BallMaths.Unit(CameraManager.GetLookAtTowardTargetPos(endEye, aim, golfer.m_eClubType) - endEye);
        (spring, progress) = (MinSpring, startLerpTime);
    }

    public override void Update()
    {
        if (Golfer is not { } golfer) return;
        if (observed.IsMoving)
        {
            observed.Move(golfer, RoundCamera.m_fRuntime);
            club = golfer.m_eClubType;
            SetLerpTrace(startLerpTime: 1f);
        }
        if (golfer.m_eClubType != club)
        {
            bool isPutt = CUtil.GetClubGroup(club) == eCLUB_GROUP.CG_PUTTER || golfer.IsPutting();
            club = golfer.m_eClubType;
            if (isPutt) SetLerpTrace(startLerpTime: 0f);
        }
        if (Target.Instance is { } target && target.GetFullDistPosition() != aim) SetLerpTrace(progress);
        Glide(golfer, RoundCamera.m_fRuntime);
    }

    /// <summary>Moves the camera around the ball, not across it.</summary>
    void Glide(CPlayer golfer, float runtime)
    {
        spring = MathF.Min(spring + 0.1f * runtime, MaxSpring);
        progress = MathF.Min(CUtil.SpringDamp(progress, 1f, spring, runtime), 1f);
        Vector3 ball = golfer.GetBallPos();
        RoundCamera.MovePos(ball + InterpolateOnArc(startEye - ball, endEye - ball, progress));
        Vector3 look = InterpolateOnArc(startLook, endLook, progress);
        if (golfer.IsPutting())
            look = BallMaths.UnitXZ(ball - RoundCamera.m_sCurPos) * (look with { Y = 0f }).Length() + Vector3.UnitY * look.Y;
        RoundCamera.LookAtPos(RoundCamera.m_sCurPos + look);
    }

    protected override void TouchDrag(Vector2 delta)
    {
        if (IsOnlyWatching || Golfer is not { IsAllowInput: true } golfer || Target.Instance is not { } target) return;
        dragged = true;
        float speed = golfer.IsPutting() ? NEWCAMERA_DEFAULTVIEW_PUTTROTATE_SPEED * 1.5f : NEWCAMERA_DEFAULTVIEW_ROTATE_SPEED;
        float turn = -speed * GetSwipeDistance(delta.X, RoundCamera.m_fRuntime);
        if (golfer.IsPutting())
        {
            (Vector3 ball, Vector3 aim) = (golfer.m_sBallSourcePosition, target.GetRotatePos(turn));
            float lengthChange = MathF.Max(MinPuttDistance - CUtil.GetDistXZ(ball, aim),
                PuttGrowthPerUnit * golfer.GetClubDist() * -delta.Y / UISpace.Scale);
            target.SetPosition(aim + BallMaths.UnitXZ(aim - ball) * lengthChange);
        }
        else
        {
            target.RotateTarget(turn);
        }
        SetLerpTrace(startLerpTime: 1f);
        Glide(golfer, RoundCamera.m_fRuntime);
    }

    public override void TurnAim(float degrees)
    {
        dragged = true;
        base.TurnAim(degrees);
    }

    /// <summary>Sends a new aim to the others when the finger is lifted.</summary>
    protected override void TouchUp()
    {
        if (dragged) SendAim();
        dragged = false;
    }

    /// <summary>After the stroke there is no aim to send.</summary>
    public override void SendAim()
    {
        if (Golfer is { IsAllowInput: true } golfer && Target.Instance is { } target)
            PlayerActions.Send(golfer.mVexaID, PLAYERACTION.FIXEDVIEWMOVE, target.RequestedPosition);
    }

    /// <summary>Shows another player's change of aim.</summary>
    public void ObserverDrag(Vector3 targetPos) => observed.Begin(targetPos, ObservedSecondsPerDegree);

    public override void FinishObservedMove() => observed.Finish(Golfer);

    /// <summary>
    /// Cancels a swing that hasn't struck the ball yet. Otherwise opens the map, unless the caddie was touched; while putting, it can't be.
    /// </summary>
    protected override void TouchClick(Vector2 position)
    {
        if (Golfer is not { m_bMyPlayer: true } golfer) return;
        bool canTouchCaddie = golfer.IsAllowInput && !golfer.IsPutting();
        if (canTouchCaddie && UIWindowManager.Instance?.InGame?.GetGameUI<UIPetInfo>()?.TouchButtonAction(position) == true
            || IsOnlyWatching)
            return;
        if (CGauge.Instance.m_bGaugeRunState) golfer.ShotCancelAction(observeshot: false);
        else if (golfer.PlayerState == PLAYERSTATE.PS_AIM) // before, there is nothing to see on the map
        {
            PullAimOntoCourse(golfer);
            RoundCamera.ChangeState(nameof(QuarterViewCamera));
            PlayerActions.Send(golfer.mVexaID, PLAYERACTION.QUARTERVIEW);
        }
    }

    /// <summary>Moves an aim beyond the course back to the farthest point on the way that is over it.</summary>
    static void PullAimOntoCourse(CPlayer golfer)
    {
        Vector3 aimPoint = Target.AimPosition;
        if (Terrain.IsTerrainExist(aimPoint)) return;
        for (int tenths = 9; tenths >= 2; tenths--)
        {
            Vector3 point = Vector3.Lerp(golfer.m_sBallSourcePosition, aimPoint, tenths * 0.1f);
            if (!Terrain.IsTerrainExist(point)) continue;
            golfer.MoveAim(point);
            return;
        }
    }
}
