namespace NetMessage;

public enum eDAY_OF_WEEK
{
    eDAY_NONE = 0,
    eDAY_SUNDAY = 1,
    eDAY_MONDAY = 2,
    eDAY_TUESDAY = 3,
    eDAY_WEDNESDAY = 4,
    eDAY_THURSDAY = 5,
    eDAY_FRIDAY = 6,
    eDAY_SATURDAY = 7,
    eDAY_WEEK = 100,
    eDAY_WEEKEND = 101,
    eDAY_EVERYDAY = 102,
    eDAY_MAX = 103,
}
