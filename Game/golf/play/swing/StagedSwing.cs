using static pv.CConst;

namespace Plumefrolic;

/// <summary>
/// The timing of staged swings. Golfers have only one downswing, which is slowed down or repeated here. All times are in seconds since the
/// start of the upswing.
/// </summary>
static class StagedSwing
{
    /// <summary>The times of one of the three swings: the top, the strike, and the start of the next swing.</summary>
    public readonly record struct Stroke(float Top, float Strike, float End);

    public const float StopCameraStrikeTime = 2.35f;

    /// <summary>The start of the slow motion, which lasts until the strike.</summary>
    public const float SlowMotionStart = 1.15f;

    /// <summary>The start of the slow-motion sound, which ends with the strike.</summary>
    public const float SlowMotionSoundStart = 0.95f;

    public static readonly Stroke[] TripleSwing = [new(0.78f, 1f, 1.26f), new(1.26f, 1.42f, 1.6f),
        new(1.6f, 1.85f, float.PositiveInfinity)];

    /// <summary>The seconds from the top of the downswing to the ball.</summary>
    static readonly float TopToBallTime = ANIMATION_TOPTOIMPACTSWING_FRAME[0] / ANIMATION_TOPTOIMPACTSWING_FRAMERATE[0];

    /// <summary>The club comes down fast and then almost stops above the ball.</summary>
    static readonly Curve StopCameraCurve =
        new(new(0.78f, 0f), new(0.95f, 0.04f), new(1.2f, 0.74f), new(2.24f, 0.83f), new(StopCameraStrikeTime, 1f, Ease.In));

    public static float GetStrikeTime(SHOTDIRECTION staging) =>
        staging == SHOTDIRECTION.SD_STOPCAMERA ? StopCameraStrikeTime : TripleSwing[^1].Strike;

    /// <summary>The progress of the downswing animation, in its own seconds.</summary>
    /// <param name="strokeIndex">The index of the swing, if there are three.</param>
    public static float GetAnimationTime(SHOTDIRECTION staging, float time, int strokeIndex)
    {
        if (staging == SHOTDIRECTION.SD_STOPCAMERA) return StopCameraCurve.At(time) * TopToBallTime;
        (float top, float strike, _) = TripleSwing[strokeIndex];
        if (time >= strike) return TopToBallTime + time - strike;
        float fraction = MathF.Max(0f, (time - top) / (strike - top));
        return fraction * fraction * TopToBallTime;
    }
}
