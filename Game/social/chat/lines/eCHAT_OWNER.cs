namespace Plumefrolic;

/// <summary>The sender of a message, which determines how it looks.</summary>
public enum eCHAT_OWNER
{
    MY = 0,
    THEIR = 1,
    SYSTEM = 2,
    DATETIME = 3,
    CHANNELINFO = 4,
    MY_INVITATION = 5,
    THEIR_INVITATION = 6,
    MY_CLAN_WAR_INVITAION = 7,
    CLAN_WAR_INVITAION = 8,
}
