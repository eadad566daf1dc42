namespace Plumefrolic;

/// <summary>The occasions on which the score card is shown.</summary>
public enum eHOLE_RESULT_MODE
{
    INGAME,
    HOLE_LOADING,
    ROUND_FINISH,
    ROUND_RESULT,
    MAX,
}
