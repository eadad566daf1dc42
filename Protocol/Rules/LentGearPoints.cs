namespace NetMessage;

/// <summary>The points that rounds of the league add to the league's gear. Shared by game and server.</summary>
public static class LentGearPoints
{
    /// <summary>Adds another attempt at a round. Only the points beyond the best previous attempt count.</summary>
    /// <param name="points">The points of the round so far.</param>
    /// <param name="best">The best previous attempt; 0 if it is unknown, and all points come from one attempt.</param>
    public static (int Points, int Best) Add(int points, int best, int birdPoint)
    {
        if (best == 0) best = points;
        int gain = Math.Max(birdPoint - best, 0);
        return (points + gain, Math.Max(best, gain));
    }
}
