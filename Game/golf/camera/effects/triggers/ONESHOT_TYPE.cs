namespace Q4.effect;

public enum ONESHOT_TYPE
{
    /// <summary>A ball that skips over water.</summary>
    DUCK_AND_DRAKE = 0,
    UI_ROUND_RESULT_MEDAL = 1,
    ROUGH_BOUND = 2,
    FAIRWAY_BOUND = 3,
    MAX = 4,
}
