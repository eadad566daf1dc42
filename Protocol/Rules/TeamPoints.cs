namespace NetMessage;

/// <summary>The ladder points of team matches.</summary>
public static class TeamPoints
{
    /// <summary>The points at the start.</summary>
    public const int Initial = 1000;
}
