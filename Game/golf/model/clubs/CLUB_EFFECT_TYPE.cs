namespace Q4;

/// <summary>The trails that rare clubs leave in the air.</summary>
public enum CLUB_EFFECT_TYPE
{
    Default = 0,
    fire = 1,
    Crystal = 2,
    lighting = 3,
    Max = 4,
}
