namespace Q4;

/// <summary>What a rare club leaves in the air.</summary>
public enum CLUB_EFFECT_TYPE
{
    Default = 0,
    fire = 1,
    Crystal = 2,
    lighting = 3,
    Max = 4,
}
