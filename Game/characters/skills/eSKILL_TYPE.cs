namespace Q4;

/// <summary>Whether a skill is a golfer's own art or one that anybody could learn.</summary>
public enum eSKILL_TYPE
{
    ACTIVE,
    PASSIVE,
    MAX,
}
