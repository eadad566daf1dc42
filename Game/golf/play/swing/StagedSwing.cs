using static pv.CConst;

namespace Plumefrolic;

/// <summary>
/// The clocks of the swings that are told at more length. Golfers have one downswing; here it is played slower, or again and again.
/// Everything is in seconds since the club began to rise.
/// </summary>
static class StagedSwing
{
    /// <summary>One of the three swings: the top, the strike, and when the next one begins.</summary>
    public readonly record struct Stroke(float Top, float Strike, float End);

    public const float StoppedStrike = 2.35f;

    /// <summary>Time stands still from here to the strike.</summary>
    public const float StoppedFrom = 1.15f;

    /// <summary>The sound of standing time begins here, so that it ends with the strike.</summary>
    public const float StoppedSound = 0.95f;

    public static readonly Stroke[] Strokes = [new(0.78f, 1f, 1.26f), new(1.26f, 1.42f, 1.6f), new(1.6f, 1.85f, float.PositiveInfinity)];

    /// <summary>Seconds of the downswing from its top to the ball.</summary>
    static readonly float ToBall = ANIMATION_TOPTOIMPACTSWING_FRAME[0] / ANIMATION_TOPTOIMPACTSWING_FRAMERATE[0];

    /// <summary>The club rushes down and then hangs over the ball.</summary>
    static readonly Curve Stopped =
        new(new(0.78f, 0f), new(0.95f, 0.04f), new(1.2f, 0.74f), new(2.24f, 0.83f), new(StoppedStrike, 1f, Ease.In));

    public static float StrikeOf(SHOTDIRECTION staging) => staging == SHOTDIRECTION.SD_STOPCAMERA ? StoppedStrike : Strokes[^1].Strike;

    /// <summary>How far the downswing has come, in its own seconds.</summary>
    /// <param name="stroke">The number of the swing, if there are three.</param>
    public static float MovementAt(SHOTDIRECTION staging, float time, int stroke)
    {
        if (staging == SHOTDIRECTION.SD_STOPCAMERA) return Stopped.At(time) * ToBall;
        (float top, float strike, _) = Strokes[stroke];
        if (time >= strike) return ToBall + time - strike;
        float share = MathF.Max(0f, (time - top) / (strike - top));
        return share * share * ToBall;
    }
}
