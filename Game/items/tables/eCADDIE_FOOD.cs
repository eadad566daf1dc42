namespace Q4;

public enum eCADDIE_FOOD
{
    MELON,
    FRUITS_SET,
    COUNT,
}
