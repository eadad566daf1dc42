namespace Plumefrolic;

/// <summary>What a mission of a round is about.</summary>
public enum INGAME_MISSION_TYPE
{
    NONE = 0,
    ROUND_SCORE = 1,
    SCORE = 2,
    SHOT = 3,
    SHOT_AVERAGE = 4,
    FIELD = 5,
    ONLY_FAIRWAY_GREEN = 6,
    RUNDIST = 7,
    APPROACH = 8,
    OBJECT = 9,
    BIRDPOINT = 10,
    MAX = 11,
}
