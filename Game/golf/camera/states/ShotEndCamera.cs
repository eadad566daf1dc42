using System.Numerics;

namespace Plumefrolic;

/// <summary>Moves from the last view of a shot to the view of the next one, keeping the ball in the middle.</summary>
sealed class ShotEndCamera : CameraBaseState
{
    const float MaxSpring = 0.1f;

    /// <summary>The increase of the spring's strength per second.</summary>
    const float SpringGainPerSecond = 0.05f;

    /// <summary>Its initial strength if the camera already looks at the cup. The more it has to turn, the slower it starts.</summary>
    const float MaxStartSpring = 0.05f;

    /// <summary>The share of the way after which the ball is in the middle.</summary>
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
        (progress, spring) = (0f, (1f - turn / 180f) * MaxStartSpring);
    }

    /// <summary>Circles around the ball while descending evenly.</summary>
    public override void Update()
    {
        float runtime = Eye.m_fRuntime;
        spring = MathF.Min(spring + SpringGainPerSecond * runtime, MaxSpring);
        progress = MathF.Min(CUtil.SpringDamp(progress, 1f, spring, runtime), 1f);
        Vector3 eye = ball + Arc((startEye - ball) with { Y = 0f }, (lastEye - ball) with { Y = 0f }, progress);
        eye.Y = startEye.Y + (lastEye.Y - startEye.Y) * progress;
        Eye.MovePos(eye);
        float y = startLookY + (lastLookY - startLookY) * progress;
        float left = 1f - MathF.Min(progress / TurnShare, 1f);
        // slow down, to avoid a jerk at the end
        Vector3 ahead = BallMaths.UnitXZ(Arc(startAhead, BallMaths.UnitXZ(ball - eye), 1f - left * left));
        Eye.LookAtPos(eye + ahead * MathF.Sqrt(MathF.Max(0f, 1f - y * y)) + Vector3.UnitY * y);
        Eye.SetFOV(startFOV + (CameraDirection.CameraFOV - startFOV) * progress);
    }
}
