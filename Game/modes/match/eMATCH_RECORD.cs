namespace Q4;

/// <summary>What is told of the matches of a season.</summary>
public enum eMATCH_RECORD
{
    WIN_RATE,
    PERFECT_RATE,
    FAIRWAY_RATE,
    GREEN_RATE,
    PLAY_HOLE_COUNT,
    SHOT_AVERAGE_COUNT,
}
