namespace NetMessage;

/// <summary>Answers of any server, by message id.</summary>
public enum eSERVER_COMMON_ANS
{
    COMMON_ANS_NONE = 17000,
    COMMON_ANS_CONNECTINFO = 17001,
}
