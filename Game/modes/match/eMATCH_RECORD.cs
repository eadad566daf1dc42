namespace Q4;

/// <summary>The statistics of a season's matches.</summary>
public enum eMATCH_RECORD
{
    WIN_RATE,
    PERFECT_RATE,
    FAIRWAY_RATE,
    GREEN_RATE,
    PLAY_HOLE_COUNT,
    SHOT_AVERAGE_COUNT,
}
