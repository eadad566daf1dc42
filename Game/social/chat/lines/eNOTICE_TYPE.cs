namespace Q4;

/// <summary>The game's own notices in the chat.</summary>
public enum eNOTICE_TYPE
{
    GMS_SIGN_NOTICE = 1,
    GMS_CHAT_NOTICE,
    GMS_CHAT_GM,
    GEAR_GET,
    COSTUME_GET,
    SCROLL_GET,
    GEAR_ENCHANT,

    /// <summary>A hole in one or an albatross.</summary>
    RECORD_RESULT,
    MEMBER_JOIN,
    MEMBER_LEAVE,
    MEMBER_DELETE,
    CHANGE_JOIN_SCORE,
    CHANGE_JOIN_TYPE,
    SET_STAFF,
    CHANGE_DESC,
    MISSION_START,
    MISSION_END,
    GEAR_GET_PREMIUM_BOX,
    GEAR_GET_GOLD_BOX,
    GEAR_UPGRADE,
    GEAR_GET_LUCKYBOX,
}
