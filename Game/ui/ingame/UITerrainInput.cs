using System.Numerics;

namespace Plumefrolic;

/// <summary>Touches on the course: dragging sideways turns the aim, up and down changes its distance; the camera button shows the aim from above.</summary>
public sealed class UITerrainInput : UIGameBase
{
    const float DegreesPerPixel = 0.07f;
    const float SharePerPixel = 0.0022f;

    protected override void OnEnabled()
    {
        if (UIManager.Instance is { } manager) manager.TouchOnDragCallback += OnDrag;
    }

    protected override void OnDisabled()
    {
        if (UIManager.Instance is { } manager) manager.TouchOnDragCallback -= OnDrag;
    }

    /// <param name="moved">The previous place less the present one.</param>
    void OnDrag(Vector2 moved)
    {
        if (Golfer is not { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM } golfer || Target.Instance is not { } target) return;
        float turn = -moved.X * DegreesPerPixel / UISpace.Scale;
        float share = Math.Clamp(target.m_fPinRatio - moved.Y * SharePerPixel / UISpace.Scale, 0f, 1f);
        Vector3 aim = target.GetRotatePos(turn);
        Vector3 ball = golfer.m_sBallSourcePosition;
        target.SetPosition(ball + BallMaths.UnitXZ(aim - ball) * share * golfer.GetClubDist(), refreshPlayerDirection: true, resetPin: false, forwardOnly: false);
    }

    protected override void OnFrame()
    {
        float turn = (Input.Held(Key.Right) ? 1f : 0f) - (Input.Held(Key.Left) ? 1f : 0f);
        if (turn != 0f) Target.Instance?.RotateTarget(turn * 12f * Clock.Delta);
    }

    public void OnCamera()
    {
        if (CameraManager.Instance is { } eye) eye.ChangeState(eye.IsFixedCam() ? CameraManager.QuarterViewCamera : CameraManager.FixedCamera);
    }
}
