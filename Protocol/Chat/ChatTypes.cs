namespace NetMessage;

public static class ChatTypes
{
    /// <summary>Whether a line asks others to a round, or tells how that goes on.</summary>
    public static bool IsInvitation(this eCHAT_TYPE type) => type is >= eCHAT_TYPE.FRIENDLY_MATCH and <= eCHAT_TYPE.MULTI_FRIENDLY_MATCH;
}
