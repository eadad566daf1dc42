namespace Plumefrolic;

/// <summary>How a round is played and won.</summary>
public enum eGAME_RULE
{
    STROKE = 0,
    STROKE_TAG_HOLE = 1,
    STROKE_TAG_SHOT = 2,
    MATCH = 3,
    MATCH_TAG_HOLE = 4,
    MATCH_TAG_SHOT = 5,
    STROKE_TEAM = 6,
    SWITCH_MATCH = 7,
    SINGLE_STROKE = 8,
    MULTI_STROKE = 9,
    NEARPIN = 10,
    STROKE_TAG_HOLE_CUT = 11,
    MAX = 12,
}
