namespace NetMessage;

public enum eDateTimeUnit
{
    YEAR = 0,
    MONTH = 1,
    WEEK = 2,
    DAY = 3,
    HOUR = 4,
    MINUTE = 5,
    SECOND = 6,
    PERIOD = 7,
}
