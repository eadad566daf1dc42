namespace NetMessage;

/// <summary>What the rounds of the league bring to the gear that it lends. Game and server reckon alike.</summary>
public static class LentGearPoints
{
    /// <summary>Takes another try of a round in: the gear gets what it has beyond the most that one has added before.</summary>
    /// <param name="points">What the round has brought so far.</param>
    /// <param name="most">The most that one try has added to that; 0 where that isn't known: then all is from one.</param>
    public static (int Points, int Most) Add(int points, int most, int birdPoint)
    {
        if (most == 0) most = points;
        int gain = Math.Max(birdPoint - most, 0);
        return (points + gain, Math.Max(most, gain));
    }
}
