namespace NetMessage;

/// <summary>The levels of lessons.</summary>
public enum eTutorialTipStageType
{
    TRAINEE,
    ROOKIE,
    STONE,
    IRON,
    BRONZE,
    SILVER,
    GOLD,
    PLATINUM,
    DIAMOND,
    MASTER,
    SKILL = 50,
    MAX = 51,
    NONE = 255,
}
