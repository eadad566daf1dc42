using System.Numerics;

namespace Plumefrolic;

/// <summary>How the camera follows a ball: the greater a value, the faster it moves.</summary>
/// <param name="TurnMode">How the stiffness of the rotation is chosen: 1 barely moves, 3 rises with the ball, 4 is steady but speeds up for
/// a ball that shoots upwards, 5 and 6 turn faster the farther the ball runs away.</param>
record struct CameraSpring(int TurnMode, float MoveStiffness)
{
    /// <summary>Degrees above the middle that are close to the upper edge of the picture.</summary>
    const float NearTopDegrees = 20f;

    float maxDegreesUp;

    /// <summary>The stiffness of the rotation.</summary>
    public float TurnStiffness { get; private set; }

    /// <summary>Called once per frame before the camera turns.</summary>
    public void RecordHeight(in BallSnapshot ball) => maxDegreesUp = MathF.Max(maxDegreesUp, ball.DegreesUp);

    /// <summary>Called after a turn, to set the stiffness for the next one.</summary>
    public void AdaptTurnStiffness(Vector3 current, Vector3 target, in BallSnapshot ball, float seconds)
    {
        if (TurnMode == 1 && RoundCamera.m_bSplitScreenMode) TurnMode = 4;
        TurnStiffness = TurnMode switch
        {
            1 => ball.IsSettling ? MathF.Max(TurnStiffness - seconds * 0.0003f, 0.0001f) : 0.001f,
            3 => Math.Clamp(TurnStiffness + (ball.DegreesUp >= maxDegreesUp ? seconds : -seconds * 0.07f), 0.001f, 0.2f),
            4 => Math.Clamp(TurnStiffness + (ball.DegreesUp > NearTopDegrees ? seconds : -seconds), 0.1f, 0.3f),
            5 => GetStiffness(current, target),
            6 => GetStiffness(current, target) * 2f,
            _ => 0f,
        };
    }

    /// <summary>The farther the ball is from the middle, the faster the camera turns.</summary>
    static float GetStiffness(Vector3 current, Vector3 target) => Turn.Angle(current with { Y = 0f }, target with { Y = 0f }) switch
    {
        > 20f => 0.7f,
        > 15f and var angle => 0.6f + (angle - 15f) * 0.02f,
        > 10f and var angle => 0.5f + (angle - 10f) * 0.02f,
        > 5f and var angle => 0.3f + (angle - 5f) * 0.04f,
        var angle => 0.1f + angle * 0.04f,
    };
}
