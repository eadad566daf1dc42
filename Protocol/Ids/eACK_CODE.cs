namespace NetMessage;

/// <summary>Whether a server took a request up. Success is told by the answer's error code alone.</summary>
public enum eACK_CODE
{
    ACK_FAIL,
    ACK_OK,
}
