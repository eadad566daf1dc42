namespace NetMessage;

/// <summary>The ladder points of team matches.</summary>
public static class TeamPoints
{
    /// <summary>Everybody begins here.</summary>
    public const int First = 1000;
}
