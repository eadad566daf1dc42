namespace Q4;

/// <summary>Which of the clubs in the gear screens is meant.</summary>
public enum eGEARINFO_TYPE
{
    BASE = 0,
    EQUIP = 1,
    SELECT = 2,
    NONE = 3,
}
