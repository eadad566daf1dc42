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
    const float TurnFraction = 0.8f;

    Vector3 ball;
    Vector3 startEye;
    Vector3 endEye;
    Vector3 startForward;
    float startLookY;
    float endLookY;
    float startFOV;
    float spring;
    float progress;

    public override void OnEnter(State? oldState)
    {
        base.OnEnter(oldState);
        if (Golfer is not { } golfer) return;
        ball = golfer.GetBallPos();
        startEye = RoundCamera.m_sCurPos;
        startForward = BallMaths.UnitXZ(RoundCamera.m_sCurLookVector);
        startLookY = RoundCamera.m_sCurLookVector.Y;
        startFOV = RoundCamera.MainCamera?.FieldOfView ?? CameraDirection.CameraFOV;
        (endEye, Vector3 look) = CameraManager.GetNextStart(golfer);
        endLookY = BallMaths.Unit(look - endEye).Y;
        float turn = Turn.Angle(RoundCamera.m_sCurLookVector with { Y = 0f }, (Terrain.GetHolePos() - startEye) with { Y = 0f });
        (progress, spring) = (0f, (1f - turn / 180f) * MaxStartSpring);
    }

    /// <summary>Circles around the ball while descending evenly.</summary>
    public override void Update()
    {
        float runtime = RoundCamera.m_fRuntime;
        spring = MathF.Min(spring + SpringGainPerSecond * runtime, MaxSpring);
        progress = MathF.Min(CUtil.SpringDamp(progress, 1f, spring, runtime), 1f);
        Vector3 cameraPosition = ball + InterpolateOnArc((startEye - ball) with { Y = 0f }, (endEye - ball) with { Y = 0f }, progress);
        cameraPosition.Y = startEye.Y + (endEye.Y - startEye.Y) * progress;
        RoundCamera.MovePos(cameraPosition);
        float lookY = startLookY + (endLookY - startLookY) * progress;
        float remainingTurn = 1f - MathF.Min(progress / TurnFraction, 1f);
        // slow down, to avoid a jerk at the end
        Vector3 forward = BallMaths.UnitXZ(InterpolateOnArc(startForward, BallMaths.UnitXZ(ball - cameraPosition),
            1f - remainingTurn * remainingTurn));
        RoundCamera.LookAtPos(cameraPosition + forward * MathF.Sqrt(MathF.Max(0f, 1f - lookY * lookY)) + Vector3.UnitY * lookY);
        RoundCamera.SetFOV(startFOV + (CameraDirection.CameraFOV - startFOV) * progress);
    }
}
