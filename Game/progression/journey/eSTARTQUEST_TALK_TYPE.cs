namespace Plumefrolic;

/// <summary>When the driver of the cart talks.</summary>
public enum eSTARTQUEST_TALK_TYPE
{
    STOP,
    MOVE,
    NULL,
}
