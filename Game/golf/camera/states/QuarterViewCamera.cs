using System.Numerics;

namespace Plumefrolic;

/// <summary>From high above and behind the aim point: where will the ball land?</summary>
sealed class QuarterViewCamera : CameraBaseState
{
    public override CameraPose Look(CPlayer golfer, float runtime)
    {
        (Vector3 ball, Vector3 pin) = (golfer.m_sBallSourcePosition, Target.PinPosition);
        Vector3 ahead = BallMaths.UnitXZ(pin - ball);
        float distance = Math.Clamp(CUtil.GetDistXZ(ball, pin) * 0.22f, 6f, 45f);
        return new CameraPose(pin - ahead * distance + Vector3.UnitY * distance * 0.75f, pin + ahead * distance * 0.15f, 46f).AboveGround(2f);
    }
}
