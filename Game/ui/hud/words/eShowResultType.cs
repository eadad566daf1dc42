namespace Plumefrolic;

/// <summary>What a big word of the round tells about.</summary>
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
