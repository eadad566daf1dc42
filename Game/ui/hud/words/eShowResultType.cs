namespace Plumefrolic;

/// <summary>The subject of a large announcement in a round.</summary>
public enum eShowResultType
{
    SHOT_JUDGEMENT,
    SHOT_RESULT,
    HOLE_RESULT,
    MATCH_RESULT,
    DORMIE_HOLE,
    FINISHING_HOLE,
    TEE_OFF,
    PUTTING_ADDRESS,
    TUTORIAL_MISSION,
    MAX,
}
