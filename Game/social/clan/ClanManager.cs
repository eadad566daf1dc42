namespace Q4;

/// <summary>The player's clan. There is none yet.</summary>
public sealed class ClanManager : Singleton<ClanManager>
{
    public long myClanUniqueId => 0;

    /// <summary>Whether the server has told all about the clan.</summary>
    public bool isInitCompleted => false;
}
