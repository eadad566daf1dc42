namespace NetMessage;

/// <summary>Whether a server has accepted a request. Whether it succeeded only depends on the answer's error code.</summary>
public enum eACK_CODE
{
    ACK_FAIL,
    ACK_OK,
}
