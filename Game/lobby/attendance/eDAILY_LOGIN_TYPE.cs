namespace Q4;

/// <summary>The boards on which days are counted.</summary>
public enum eDAILY_LOGIN_TYPE : byte
{
    NONE = 0,
    DAILY = 1,
    EVENT = 2,
    MAX = 3,
}
