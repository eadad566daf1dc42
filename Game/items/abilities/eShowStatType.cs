namespace Q4;

/// <summary>In which list of stats an ability is written.</summary>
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
