namespace Q4;

/// <summary>What a caddie waits for.</summary>
public enum eCaddieNotification
{
    NEWCADDIE,
    COSTUME,
    STAT,
    SKILL,
    FOOD,
    MAX,
}
