namespace Q4;

/// <summary>The player's clan. There is none yet.</summary>
public sealed class ClanManager : Singleton<ClanManager>
{
    public long myClanUniqueId => 0;

    /// <summary>Whether the server has told all about the clan.</summary>
    public bool isInitCompleted => false;

    /// <summary>Null for whoever isn't of the player's clan.</summary>
    public CLUB_MEMBER? GetMyClanMemberModel(long vexaKey) => null;
}
