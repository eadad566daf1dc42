namespace NetMessage;

/// <summary>Requests to the authentication server, by message id.</summary>
public enum eSERVER_AUTH_REQ
{
    AUTH_REQ_NONE = 11000,
    AUTH_REQ_CONNECT_AUTH = 11001,
    AUTH_REQ_LOGIN_AUTH = 11002,
    AUTH_REQ_CHANNEL = 11003,
    AUTH_REQ_CHANNEL_MOVE = 11004,
    AUTH_REQ_PREVIOUS_ACCOUNT_INFO = 11005,
    AUTH_REQ_BIND_ACCOUNT_INFO = 11006,
}
