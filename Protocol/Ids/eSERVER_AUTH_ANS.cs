namespace NetMessage;

/// <summary>Answers of the authentication server, by message id.</summary>
public enum eSERVER_AUTH_ANS
{
    AUTH_ANS_NONE = 12000,
    AUTH_ANS_CONNECT_AUTH = 12001,
    AUTH_ANS_LOGIN_AUTH = 12002,
    AUTH_ANS_CHANNEL = 12003,
    AUTH_ANS_CHANNEL_MOVE = 12004,
    AUTH_ANS_PREVIOUS_ACCOUNT_INFO = 12005,
    AUTH_ANS_BIND_ACCOUNT_INFO = 12006,
}
