namespace Plumefrolic;

/// <summary>Whom a player waits for in the lobby of switch matches.</summary>
public enum eSWITCH_WAIT_STATE
{
    FRIEND_INVITING,
    FRIEND_INCOMING,
    PARTY_SEARCHING,
    HOST_INCOMING,
}
