namespace Plumefrolic;

/// <summary>The events that the game announces to everybody in the chat.</summary>
public enum eCHAT_SERVER_NOTICE
{
    HOLEINONE,
    ALBATROSS,
    GEAR_GET_PREMIUM_BOX,
    GEAR_GET_GOLD_BOX,
    GEAR_GET_UPGRADE,
    GEAR_ENCHANT_LEVEL_MAX,
    NONE,
}
