using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <content>One finger drags the aim, two move the map, a pinch zooms, and a tap returns to the golfer.</content>
sealed partial class QuarterViewCamera
{
    const float MinDistance = NEWCAMERA_QUARTERVIEW_MINTARGETDIST;

    bool dragged;

    static int GroundLayer => Layers.Mask("Default");

    protected override void TouchDrag(Vector2 delta)
    {
        if (IsOnlyWatching || Golfer is not { IsAllowInput: true } golfer) return;
        dragged = true;
        ShowAim();
        Vector2 aimPixel = CUtil.GetScreenPosition(Target.AimPosition);
        if (!RoundCamera.ToGroundPoint(new Vector2(aimPixel.X - delta.X, aimPixel.Y + delta.Y), out Vector3 ground)) return;
        ground = KeepInFrontOfBall(golfer.m_sBallSourcePosition, ground);
        golfer.MoveAim(ground);
        club = golfer.m_eClubType;
        FollowAim();
        Glide(RoundCamera.m_fRuntime);
    }

    public override void TurnAim(float degrees)
    {
        if (Target.Instance is not { } target || !Terrain.IsTerrainExist(target.GetRotatePos(degrees))) return;
        dragged = true;
        ShowAim();
        base.TurnAim(degrees);
        FollowAim();
    }

    /// <summary>
    /// Brings the aim back into view before it is moved, because two fingers or a skill at the cup may have led the map away.
    /// </summary>
    void ShowAim()
    {
        if (m_bPutting || RoundCamera.MainCamera?.WorldToViewport(Target.AimPosition) is not { } aimInPicture
            || aimInPicture is { X: > 0f and < 1f, Y: > 0f and < 1f, Z: > 0f }) return;
        Dissolve.Begin(CAMERA_FADE_TIME);
        m_fLookOffsetForward = m_fLookOffsetRight = 0f;
        m_bCameraMoving = false;
        SetLerpTrace(resetPos: true, startLerpTime: 1f);
        Glide(RoundCamera.m_fRuntime);
    }

    /// <summary>Keeps the map's distance. The map of a putt already shows everything.</summary>
    void FollowAim()
    {
        if (m_bPutting) return;
        m_bCameraMoving = false;
        SetLerpTrace(resetPos: false, startLerpTime: 1f);
    }

    /// <summary>Stops an aim that is dragged back at the ball, because the player doesn't want to turn around.</summary>
    static Vector3 KeepInFrontOfBall(Vector3 ball, Vector3 aim)
    {
        Vector3 forward = BallMaths.UnitXZ(Target.AimPosition - ball);
        return Vector3.Dot(aim - ball, forward) > 0f ? aim : ball + forward;
    }

    protected override void TouchDrag2(Vector2 delta, Vector2 delta2)
    {
        if (IsOnlyWatching) return;
        dragged = true;
        if (!IsCourseAtEdge(delta)) return;
        float distance = Vector3.Distance(endEye, endTarget) * GameEngine.m_fTwoTouchSpeed / UISpace.Scale;
        m_fLookOffsetForward -= delta.Y * distance;
        m_fLookOffsetRight -= delta.X * distance;
        BoomCamera(0f, RoundCamera.m_fRuntime);
    }

    /// <summary>Whether there is still course at the edge that the view moves towards.</summary>
    bool IsCourseAtEdge(Vector2 delta)
    {
        Vector2 screenCenter = Screen.Size / 2f;
        float edgeFactor = MathF.Min(screenCenter.X / MathF.Max(MathF.Abs(delta.X), 0.01f),
            screenCenter.Y / MathF.Max(MathF.Abs(delta.Y), 0.01f));
        return delta == Vector2.Zero || RoundCamera.ToGroundPoint(screenCenter + new Vector2(-delta.X, delta.Y) * edgeFactor, out _);
    }

    protected override void TouchPinch(float delta)
    {
        if (IsOnlyWatching) return;
        dragged = true;
        BoomCamera(-delta, RoundCamera.m_fRuntime);
    }

    /// <summary>Moves the camera along its direction, backwards for a positive distance. Hills stop it.</summary>
    void BoomCamera(float pixels, float runtime)
    {
        float move = NEWCAMERA_QUARTERVIEW_BOOM_SPEED * GetSwipeDistance(pixels, runtime);
        float min = IsTopView && m_bPutting ? NEWCAMERA_TOPVIEW_PUTTMINTARGETDIST : MinDistance;
        float max = IsTopView ? NEWCAMERA_TOPVIEW_MAXTARGETDIST : NEWCAMERA_QUARTERVIEW_MAXTARGETDIST;
        if (move > 0f && RayWorld.Current.Cast(endEye, -endLook, move, GroundLayer, out _)) move = 0f;
        else if (move < 0f && RayWorld.Current.Cast(endEye, endLook, min - move, GroundLayer, out RayHit hit))
            move = -MathF.Max(hit.Distance - min, 0f);
        float distance = Vector3.Distance(endEye, endTarget);
        move = move < 0f ? MathF.Min(MathF.Max(distance + move, min) - distance, 0f)
            : MathF.Max(MathF.Min(distance + move, max) - distance, 0f);
        endEye -= endLook * move;
        m_bCameraMoving = false;
        SetLerpTrace(resetPos: false, startLerpTime: 1f);
    }

    protected override void TouchClick(Vector2 position)
    {
        if (IsOnlyWatching || Golfer is not { IsAllowInput: true } golfer) return;
        RoundCamera.ChangeState(nameof(FixedCamera));
        PlayerActions.Send(golfer.mVexaID, PLAYERACTION.FIXEDVIEW);
    }

    /// <summary>Sends a new view to the others when the fingers are lifted.</summary>
    protected override void TouchUp()
    {
        if (dragged) SendAim();
        dragged = false;
    }

    public override void SendAim()
    {
        if (Golfer is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM } golfer && Target.Instance is { } target)
        {
            PlayerActions.Send(golfer.mVexaID, IsTopView ? PLAYERACTION.TOPVIEWMOVE : PLAYERACTION.QUARTERVIEWMOVE,
                new MapView(target.RequestedPosition, Vector3.Distance(endEye, endTarget), m_fLookOffsetForward, m_fLookOffsetRight));
        }
    }
}
