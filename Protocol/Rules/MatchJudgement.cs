namespace NetMessage;

/// <summary>Determines when a hole of a match, or the match itself, is decided. Shared by game and server.</summary>
public static class MatchJudgement
{
    /// <summary>A side that has finished the hole only waits as long as the other one can still catch up.</summary>
    /// <param name="one">Whether a side has finished the hole, and its strokes, including the next one if its ball isn't in the
    /// cup.</param>
    public static bool IsHoleOver((bool IsFinished, int Strokes) one, (bool IsFinished, int Strokes) other) =>
        one.IsFinished && other.IsFinished || one.IsFinished && one.Strokes < other.Strokes
            || other.IsFinished && other.Strokes < one.Strokes;

    /// <summary>Whether the result can no longer change.</summary>
    /// <param name="lead">The difference between the holes won by both sides.</param>
    /// <param name="holesLeft">The remaining holes. A match that is tied after the last one isn't over.</param>
    public static bool IsMatchOver(int lead, int holesLeft) => Math.Abs(lead) > holesLeft;
}
