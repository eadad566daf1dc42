using System.Numerics;

namespace Plumefrolic;

/// <summary>Over the golfer's shoulder along the aim; on the green low behind the ball, with the cup in the middle.</summary>
sealed class FixedCamera : CameraBaseState
{
    const float Lowest = 0.35f;

    public override CameraPose Look(CPlayer golfer, float runtime)
    {
        Vector3 ball = golfer.m_sBallSourcePosition;
        Vector3 ahead = BallMaths.UnitXZ(golfer.m_sTargetPosition - ball);
        var right = new Vector3(ahead.Z, 0f, -ahead.X);
        if (golfer.IsPutting())
        {
            float distance = MathF.Max(golfer.m_fHoleDistXZ, 2f);
            float back = 1.4f + distance * 0.12f;
            return new CameraPose(ball - ahead * back + right * 0.45f + Vector3.UnitY * (0.62f + distance * 0.08f),
                ball + ahead * (2.6f + distance * 0.35f) + Vector3.UnitY * 0.1f, 56f).AboveGround(Lowest);
        }
        return new CameraPose(ball - ahead * 3.75f + right * 0.75f + Vector3.UnitY * 1.75f,
            ball + ahead * 12f + right * 0.35f + Vector3.UnitY * 0.15f, 46f).AboveGround(Lowest);
    }
}
