namespace NetMessage;

/// <summary>When a hole of a match of two is decided, and when the match is. Game and server reckon alike.</summary>
public static class MatchJudgement
{
    /// <summary>A side that is through waits only as long as the other can still catch up.</summary>
    /// <param name="one">Whether a side is through, and its strokes there, the next one included if its ball isn't in.</param>
    public static bool IsHoleOver((bool IsThrough, int Strokes) one, (bool IsThrough, int Strokes) other) =>
        one.IsThrough && other.IsThrough || one.IsThrough && one.Strokes < other.Strokes || other.IsThrough && other.Strokes < one.Strokes;

    /// <summary>Nobody can turn it any more.</summary>
    /// <param name="lead">Holes that one side has won more than the other.</param>
    /// <param name="left">Holes to play. A match that is level after the last one isn't over.</param>
    public static bool IsMatchOver(int lead, int left) => Math.Abs(lead) > left;
}
