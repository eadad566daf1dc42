namespace Q4;

/// <summary>The list of stats in which an ability appears.</summary>
public enum eShowStatType
{
    NONE,
    ALL,
    CHARACTER,
    GEAR,
    BUFF,
    CADDIE,
    COSTUME,
}
