namespace Q4;

/// <summary>One thing that happens in an episode.</summary>
public sealed record EpisodeActionData
{
    public enum ePosition
    {
        Left,
        Right,
    }
}
