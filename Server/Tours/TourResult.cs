namespace Plumefrolic.Server;

/// <summary>The part of a round's result that counts in a tour.</summary>
readonly record struct TourResult(int Score, int BirdPoint)
{
    const int PointsForPar = 420;
    const int PointsPerStroke = 22;

    /// <summary>
    /// The worst score of a player who has played, for example after giving up every hole. Anything worse would count as no round.
    /// </summary>
    public const int WorstScore = SIZE_DEFINE.TOUR_DEFAULT_SCORE - 1;

    /// <summary>No round was played.</summary>
    public static readonly TourResult None = new(SIZE_DEFINE.TOUR_DEFAULT_SCORE, 0);

    public bool IsPlayed => Score < SIZE_DEFINE.TOUR_DEFAULT_SCORE;

    public static TourResult BestOf(TOUR_INFO tour) => new(tour.tourScore, tour.birdPoint);

    /// <summary>A random result for a house player.</summary>
    /// <param name="averageScore">The usual score.</param>
    public static TourResult CreateRandom(Random random, float averageScore)
    {
        int score = (int)MathF.Round(averageScore + (random.NextSingle() + random.NextSingle() - 1f) * 6f);
        return new TourResult(score, Math.Max(PointsForPar - score * PointsPerStroke + random.Next(-40, 41), 0));
    }

    public bool Beats(TourResult other) => Score < other.Score || Score == other.Score && BirdPoint > other.BirdPoint;
}
