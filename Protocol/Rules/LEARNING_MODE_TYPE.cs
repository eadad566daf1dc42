namespace NetMessage;

/// <summary>How often a trick is available.</summary>
public enum LEARNING_MODE_TYPE
{
    DAILY,
    WEEKLY,
    MONTHLY,
    MAX,
}
