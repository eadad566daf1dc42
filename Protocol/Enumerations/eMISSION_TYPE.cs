namespace NetMessage;

/// <summary>What a mission counts, and the player's activities that can count.</summary>
public enum eMISSION_TYPE : byte
{
    TOUR = 0,
    MATCH = 1,
    STORY = 2,
    TRAINING = 3,
    CONNECTION = 4,
    CONNECTION_SERIAL = 5,
    TEAM = 6,
    GETFRIEND = 7,
    DAILY_MISSION = 8,
    GACHA = 9,
    SHOP = 10,
    GEAR = 11,
    GEAR_GET = 12,
    CLOTH = 13,
    SWITCH_MATCH = 14,
    MENU = 15,
}
