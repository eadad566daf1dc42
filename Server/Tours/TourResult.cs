namespace Plumefrolic.Server;

/// <summary>What a tour counts of a round.</summary>
readonly record struct TourResult(int Score, int BirdPoint)
{
    const int PointsForPar = 420;
    const int PointsPerStroke = 22;

    /// <summary>
    /// A player who gives up hole after hole needs more strokes, but has still played: anything worse would count as no round.
    /// </summary>
    public const int WorstScore = SIZE_DEFINE.TOUR_DEFAULT_SCORE - 1;

    /// <summary>No round at all.</summary>
    public static readonly TourResult None = new(SIZE_DEFINE.TOUR_DEFAULT_SCORE, 0);

    public bool IsPlayed => Score < SIZE_DEFINE.TOUR_DEFAULT_SCORE;

    public static TourResult BestOf(TOUR_INFO tour) => new(tour.tourScore, tour.birdPoint);

    /// <summary>What a house player makes of a round.</summary>
    /// <param name="form">The usual score.</param>
    public static TourResult Drawn(Random luck, float form)
    {
        int score = (int)MathF.Round(form + (luck.NextSingle() + luck.NextSingle() - 1f) * 6f);
        return new TourResult(score, Math.Max(PointsForPar - score * PointsPerStroke + luck.Next(-40, 41), 0));
    }

    public bool Beats(TourResult other) => Score < other.Score || Score == other.Score && BirdPoint > other.BirdPoint;
}
