namespace Plumefrolic;

/// <summary>The player's friends.</summary>
public sealed class FriendManager : Singleton<FriendManager>
{
    /// <summary>The server's time at the login.</summary>
    public DateTime loginTimeCheck;
}
