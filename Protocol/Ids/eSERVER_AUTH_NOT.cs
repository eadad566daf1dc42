namespace NetMessage;

/// <summary>Notifications of the authentication server, by message id.</summary>
public enum eSERVER_AUTH_NOT
{
    AUTH_NOT_NONE = 13000,
    AUTH_NOT_DUPLICATE = 13001,
}
