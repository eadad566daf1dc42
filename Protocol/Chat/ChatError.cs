namespace NetMessage;

/// <summary>Why the chat server ends a connection.</summary>
public enum ChatError
{
    ERROR_SAME_USER_CONNECT = 201,
    ERROR_INVALID_USER = 202,
    ERROR_INVALID_SERVER_ID = 203,
    ERROR_MAX_USER = 204,
    ERROR_MANY_CHAT_MSG = 205,
}
