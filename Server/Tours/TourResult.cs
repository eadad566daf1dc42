namespace Plumefrolic.Server;

/// <summary>What a tour counts of a round.</summary>
readonly record struct TourResult(int Score, int BirdPoint)
{
    public static TourResult BestOf(TOUR_INFO tour) => new(tour.tourScore, tour.birdPoint);

    public bool Beats(TourResult other) => Score < other.Score || Score == other.Score && BirdPoint > other.BirdPoint;
}
