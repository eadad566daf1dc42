namespace NetMessage;

/// <summary>Requests to the chat server, by message id.</summary>
public enum eSERVER_CHAT_REQ
{
    CHAT_REQ_NONE = 6000,
    CHAT_REQ_SERVER_INFO = 6001,
}
