namespace NetMessage;

/// <summary>Requests to any server, by message id.</summary>
public enum eSERVER_COMMON_REQ
{
    COMMON_REQ_NONE = 16000,
    COMMON_REQ_CONNECTINFO = 16001,
}
