namespace NetMessage;

public enum eCHAT_TYPE
{
    TEXT = 0,
    EMOTICON = 1,
    CHANNELINFO = 2,
    FRIENDLY_MATCH = 3,
    SWITCH_MATCH = 4,
    CLAN_MATCH = 5,
    MULTI_FRIENDLY_MATCH = 6,
}
