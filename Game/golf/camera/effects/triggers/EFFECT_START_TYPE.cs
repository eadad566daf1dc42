namespace Q4.effect;

/// <summary>The moment of a swing at which an effect begins.</summary>
public enum EFFECT_START_TYPE
{
    UPSWING = 0,
    IMPACT = 1,
    MAX = 2,
}
