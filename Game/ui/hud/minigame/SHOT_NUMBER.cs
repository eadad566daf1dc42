namespace Q4;

/// <summary>The shots of the near-pin game.</summary>
public enum SHOT_NUMBER
{
    FIRST = 0,
    SECOND = 1,
    THIRD = 2,
    MAX = 3,
}
