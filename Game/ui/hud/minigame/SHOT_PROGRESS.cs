namespace Q4;

/// <summary>The state of a shot in the near-pin game.</summary>
public enum SHOT_PROGRESS
{
    STANDBY = 0,
    PROGRESSING = 1,
    END = 2,
}
