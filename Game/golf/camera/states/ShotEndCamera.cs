using System.Numerics;

namespace Plumefrolic;

/// <summary>Swings from where a shot was last seen to the view of the next one, the ball in the middle all the way.</summary>
sealed class ShotEndCamera : CameraBaseState
{
    const float FastestSpring = 0.1f;

    /// <summary>How much stronger the spring gets in a second.</summary>
    const float Quickening = 0.05f;

    /// <summary>Its strength at first, if the eye looks at the cup already. The more it has to turn, the slower it starts.</summary>
    const float StrongestStart = 0.05f;

    /// <summary>The ball is in the middle after so much of the way.</summary>
    const float TurnShare = 0.8f;

    Vector3 ball;
    Vector3 startEye;
    Vector3 lastEye;
    Vector3 startAhead;
    float startLookY;
    float lastLookY;
    float startFOV;
    float spring;
    float progress;

    public override void OnEnter(State? oldState)
    {
        base.OnEnter(oldState);
        if (Golfer is not { } golfer) return;
        ball = golfer.GetBallPos();
        startEye = Eye.m_sCurPos;
        startAhead = BallMaths.UnitXZ(Eye.m_sCurLookVector);
        startLookY = Eye.m_sCurLookVector.Y;
        startFOV = Eye.MainCamera?.FieldOfView ?? CameraDirection.CameraFOV;
        (lastEye, Vector3 look) = CameraManager.GetNextStart(golfer);
        lastLookY = BallMaths.Unit(look - lastEye).Y;
        float turn = Turn.Angle(Eye.m_sCurLookVector with { Y = 0f }, (CTerrain.Instance.GetHolePos() - startEye) with { Y = 0f });
        (progress, spring) = (0f, (1f - turn / 180f) * StrongestStart);
    }

    /// <summary>The eye circles the ball and sinks evenly.</summary>
    public override void Update()
    {
        float runtime = Eye.m_fRuntime;
        spring = MathF.Min(spring + Quickening * runtime, FastestSpring);
        progress = MathF.Min(CUtil.SpringDamp(progress, 1f, spring, runtime), 1f);
        Vector3 eye = ball + Arc((startEye - ball) with { Y = 0f }, (lastEye - ball) with { Y = 0f }, progress);
        eye.Y = startEye.Y + (lastEye.Y - startEye.Y) * progress;
        Eye.MovePos(eye);
        float y = startLookY + (lastLookY - startLookY) * progress;
        float left = 1f - MathF.Min(progress / TurnShare, 1f);
        // ever more slowly, or the picture would jerk at the end
        Vector3 ahead = BallMaths.UnitXZ(Arc(startAhead, BallMaths.UnitXZ(ball - eye), 1f - left * left));
        Eye.LookAtPos(eye + ahead * MathF.Sqrt(MathF.Max(0f, 1f - y * y)) + Vector3.UnitY * y);
        Eye.SetFOV(startFOV + (CameraDirection.CameraFOV - startFOV) * progress);
    }
}
