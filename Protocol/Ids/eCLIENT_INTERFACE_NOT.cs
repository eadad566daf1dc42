namespace NetMessage;

/// <summary>Notices that the socket layer queues itself, as if they had been received.</summary>
public enum eCLIENT_INTERFACE_NOT
{
    INTERFACE_NOT_NONE = 3000,
    INTERFACE_NOT_LOG = 3001,
    INTERFACE_NOT_CONNECT_SUCCESS = 3003,
    INTERFACE_NOT_CONNECT_FAIL = 3004,
    INTERFACE_NOT_CLOSE_SOCKET = 3005,
}
