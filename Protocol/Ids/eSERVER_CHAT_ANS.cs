namespace NetMessage;

/// <summary>Answers of the chat server, by message id.</summary>
public enum eSERVER_CHAT_ANS
{
    CHAT_ANS_NONE = 7000,
    CHAT_ANS_SERVER_INFO = 7001,
}
