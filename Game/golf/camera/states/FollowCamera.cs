using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Watches the ball: first from behind the golfer, while it climbs; then from beside its way, so that it comes down before the eye; at last
/// close by, until it rests.
/// </summary>
sealed class FollowCamera : CameraBaseState
{
    const float Spring = 4f;

    Vector3 eye;
    Vector3 target;
    bool begun;

    public override void Begin(CameraPose from) => (eye, target, begun) = (from.Eye, from.Target, false);

    public override CameraPose Look(CPlayer golfer, float runtime)
    {
        Vector3 ball = golfer.GetBallPos();
        Vector3 start = golfer.m_sBallSourcePosition;
        Vector3 ahead = BallMaths.UnitXZ(golfer.m_sTargetPosition - start);
        if (golfer.IsPutting())
        {
            target = Pull(target, ball + ahead * 0.6f, runtime);
            eye = Pull(eye, ball - ahead * 1.6f + Vector3.UnitY * 0.75f, runtime * 0.6f);
            return new CameraPose(eye, target, 50f).AboveGround(0.3f);
        }
        float away = CUtil.GetDistXZ(ball, start);
        bool bounced = CPhysics.Instance.IsAfterFirstTerrainBound();
        Vector3 wanted = away < 25f && !bounced
            ? start - ahead * 3.75f + new Vector3(ahead.Z, 0f, -ahead.X) * 0.75f + Vector3.UnitY * 1.75f
            : ball - ahead * (bounced ? 5.5f : 11f) + Vector3.UnitY * (bounced ? 1.9f : 3f);
        eye = begun || away < 25f ? Pull(eye, wanted, runtime * (away < 25f ? 1f : 1.6f)) : wanted;
        begun |= away >= 25f;
        target = Pull(target, ball + ahead * 1.5f, runtime * 3f);
        return new CameraPose(eye, target, 46f).AboveGround(0.6f);
    }

    static Vector3 Pull(Vector3 from, Vector3 to, float runtime) => Vector3.Lerp(from, to, 1f - MathF.Exp(-Spring * runtime));
}
