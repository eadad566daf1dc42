namespace Plumefrolic;

/// <summary>A place beside the ball's way from which its fall is watched.</summary>
/// <param name="TeeWeight">How often it is chosen on tee shots, beside the others.</param>
/// <param name="Weight">The same on other shots.</param>
/// <param name="Pivot">What it is measured from.</param>
/// <param name="Angle">Degrees from the aim direction: 0 lies beyond the pivot, 180 before it.</param>
/// <param name="Distance">Metres from the pivot.</param>
/// <param name="Lowest">Metres above the ground at a bounce, else above its pivot.</param>
/// <param name="Highest">The same, at most.</param>
/// <param name="ChaseRule">What makes the eye follow the ball from there.</param>
/// <param name="ChaseValue">The rule's value.</param>
sealed record BallDropCameraSite(int TeeWeight, int Weight, BALLDROPCAMERAXZPIVOT Pivot, float Angle, float Distance, float Lowest, float Highest,
    BALLDROPCAMERASTARTCHASEPIVOT ChaseRule, float ChaseValue)
{
    /// <summary>At the top of the flight, where the ball rushes by.</summary>
    public const int Top = 3;

    /// <summary>For carries of more than 110 metres, and for shorter ones.</summary>
    public const int Long = 11, Short = 12;

    /// <summary>For a ball that comes down from the castle.</summary>
    public const int SkyCastle = 13;

    /// <summary>One of the two from which most shots are watched.</summary>
    public bool IsUsual => ReferenceEquals(this, All[Long]) || ReferenceEquals(this, All[Short]);

    public static readonly BallDropCameraSite[] All =
    [
        new(10, 10, BALLDROPCAMERAXZPIVOT.BOUND, 65f, 18f, 3f, 6f, BALLDROPCAMERASTARTCHASEPIVOT.BOUNDTIME, 0.6f),
        new(10, 10, BALLDROPCAMERAXZPIVOT.BOUND, 30f, 26f, 4f, 8f, BALLDROPCAMERASTARTCHASEPIVOT.APPROACH, 9f),
        new(10, 10, BALLDROPCAMERAXZPIVOT.BOUND, 50f, 20f, 4f, 7f, BALLDROPCAMERASTARTCHASEPIVOT.DOT, 0.6f),
        new(20, 0, BALLDROPCAMERAXZPIVOT.HIGHEST, 172f, 14f, 0f, 2f, BALLDROPCAMERASTARTCHASEPIVOT.AWAYDIST, 16f),
        new(0, 5, BALLDROPCAMERAXZPIVOT.BALL, 165f, 8f, 1f, 2f, BALLDROPCAMERASTARTCHASEPIVOT.AWAYDIST, 9f),
        new(5, 5, BALLDROPCAMERAXZPIVOT.BOUND, 40f, 16f, 2f, 4f, BALLDROPCAMERASTARTCHASEPIVOT.AWAYDIST, 14f),
        new(5, 5, BALLDROPCAMERAXZPIVOT.BOUND, 20f, 30f, 9f, 14f, BALLDROPCAMERASTARTCHASEPIVOT.DOT, 0.7f),
        new(5, 5, BALLDROPCAMERAXZPIVOT.BOUND, 15f, 34f, 10f, 14f, BALLDROPCAMERASTARTCHASEPIVOT.APPROACH, 12f),
        new(5, 5, BALLDROPCAMERAXZPIVOT.BOUND, 70f, 26f, 8f, 12f, BALLDROPCAMERASTARTCHASEPIVOT.BOUNDTIME, 0.8f),
        new(5, 0, BALLDROPCAMERAXZPIVOT.BALL, 175f, 16f, 3f, 5f, BALLDROPCAMERASTARTCHASEPIVOT.AWAYDIST, 17f),
        new(0, 5, BALLDROPCAMERAXZPIVOT.BOUND, 45f, 14f, 3f, 5f, BALLDROPCAMERASTARTCHASEPIVOT.APPROACH, 7f),
        new(0, 0, BALLDROPCAMERAXZPIVOT.BALL, 174f, 12f, 2f, 4f, BALLDROPCAMERASTARTCHASEPIVOT.AWAYDIST, 13f),
        new(0, 0, BALLDROPCAMERAXZPIVOT.BALL, 172f, 9f, 1f, 2.5f, BALLDROPCAMERASTARTCHASEPIVOT.AWAYDIST, 10f),
        new(0, 0, BALLDROPCAMERAXZPIVOT.BALL, 160f, 12f, 3f, 5f, BALLDROPCAMERASTARTCHASEPIVOT.BOUNDTIME, 0f),
    ];
}
