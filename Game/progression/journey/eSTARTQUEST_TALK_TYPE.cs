namespace Plumefrolic;

/// <summary>The occasions on which the walker talks.</summary>
public enum eSTARTQUEST_TALK_TYPE
{
    STOP,
    MOVE,
    NULL,
}
