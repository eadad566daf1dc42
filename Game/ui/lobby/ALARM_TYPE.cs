namespace Plumefrolic;

/// <summary>What may wait for the player behind a button of the lobby.</summary>
public enum ALARM_TYPE
{
    CHARACTER_ALARM = 0,
    GEAR_ALARM = 1,
    COMPETITION_ALARM = 4,
    CADDIE_ALARM = 16,
}
