using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Waits high above the golfer, then descends to where the tee shot is aimed from. Meanwhile the golfer steps up to the ball.
/// </summary>
sealed class IntroCamera : CameraBaseState
{
    /// <summary>Seconds before the camera descends.</summary>
    public const float START_TRANSFORM_CHANGE = 1f;

    /// <summary>Seconds before the golfer appears.</summary>
    const float TeeOffTime = 2f;

    /// <summary>The increase of the spring's strength per second, and its maximum.</summary>
    const float SpringGainPerSecond = 0.02f, MaxSpring = 0.05f;

    /// <summary>The spring pulls the camera slightly below its goal, because it would otherwise never quite arrive.</summary>
    const float Overshoot = 0.02f;

    Vector3 place;
    float spring;
    float time;

    /// <summary>Whether the camera has arrived.</summary>
    public bool IsEnd => MathF.Abs(place.Y - RoundCamera.m_sCurPos.Y) < 0.05f;

    public override void OnEnter(State? oldState)
    {
        base.OnEnter(oldState);
        (place, spring, time) = (CameraManager.GetStartPosition(), 0f, 0f);
    }

    public override void Update()
    {
        float previousTime = time, runtime = RoundCamera.m_fRuntime;
        time += runtime;
        if (time <= START_TRANSFORM_CHANGE) return;
        spring = MathF.Min(spring + SpringGainPerSecond * runtime, MaxSpring);
        Vector3 cameraPosition = CUtil.SpringDamp(RoundCamera.m_sCurPos, place - Vector3.UnitY * Overshoot, spring, 0f, runtime);
        RoundCamera.MovePos(cameraPosition with { Y = MathF.Max(cameraPosition.Y, place.Y) });
        RoundCamera.LookAtTowardTarget();
        if (previousTime < TeeOffTime && time >= TeeOffTime)
            Golfer?.PlayDirectingAnimation(PLAYERANIMATION.PA_TEEOFF_APPEAR, crossFade: true);
    }
}
