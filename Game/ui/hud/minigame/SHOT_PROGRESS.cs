namespace Q4;

/// <summary>Where a shot of the near-pin game stands.</summary>
public enum SHOT_PROGRESS
{
    STANDBY = 0,
    PROGRESSING = 1,
    END = 2,
}
