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

    public const float StoppedStrike = 2.35f;

    /// <summary>The start of the slow motion, which lasts until the strike.</summary>
    public const float StoppedFrom = 1.15f;

    /// <summary>The start of the slow-motion sound, which ends with the strike.</summary>
    public const float StoppedSound = 0.95f;

    public static readonly Stroke[] Strokes = [new(0.78f, 1f, 1.26f), new(1.26f, 1.42f, 1.6f), new(1.6f, 1.85f, float.PositiveInfinity)];

    /// <summary>The seconds from the top of the downswing to the ball.</summary>
    static readonly float ToBall = ANIMATION_TOPTOIMPACTSWING_FRAME[0] / ANIMATION_TOPTOIMPACTSWING_FRAMERATE[0];

    /// <summary>The club comes down fast and then almost stops above the ball.</summary>
    static readonly Curve Stopped =
        new(new(0.78f, 0f), new(0.95f, 0.04f), new(1.2f, 0.74f), new(2.24f, 0.83f), new(StoppedStrike, 1f, Ease.In));

    public static float StrikeOf(SHOTDIRECTION staging) => staging == SHOTDIRECTION.SD_STOPCAMERA ? StoppedStrike : Strokes[^1].Strike;

    /// <summary>The progress of the downswing animation, in its own seconds.</summary>
    /// <param name="stroke">The index of the swing, if there are three.</param>
    public static float MovementAt(SHOTDIRECTION staging, float time, int stroke)
    {
        if (staging == SHOTDIRECTION.SD_STOPCAMERA) return Stopped.At(time) * ToBall;
        (float top, float strike, _) = Strokes[stroke];
        if (time >= strike) return ToBall + time - strike;
        float fraction = MathF.Max(0f, (time - top) / (strike - top));
        return fraction * fraction * ToBall;
    }
}
