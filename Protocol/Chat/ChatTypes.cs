namespace NetMessage;

public static class ChatTypes
{
    /// <summary>Whether a line invites to a round, or reports the state of an invitation.</summary>
    public static bool IsInvitation(this eCHAT_TYPE type) => type is >= eCHAT_TYPE.FRIENDLY_MATCH and <= eCHAT_TYPE.MULTI_FRIENDLY_MATCH;

    /// <summary>The key under which an invitation stores its state.</summary>
    public static string StateKey(this eCHAT_TYPE kind) => kind switch
    {
        eCHAT_TYPE.SWITCH_MATCH => "switch_state",
        eCHAT_TYPE.CLAN_MATCH => "clanwar_state",
        _ => "friendly_state",
    };
}
