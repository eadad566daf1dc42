namespace NetMessage;

/// <summary>How often a trick is offered anew.</summary>
public enum LEARNING_MODE_TYPE
{
    DAILY,
    WEEKLY,
    MONTHLY,
    MAX,
}
