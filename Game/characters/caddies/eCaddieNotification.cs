namespace Q4;

/// <summary>The things that the player can do for a caddie.</summary>
public enum eCaddieNotification
{
    NEWCADDIE,
    COSTUME,
    STAT,
    SKILL,
    FOOD,
    MAX,
}
