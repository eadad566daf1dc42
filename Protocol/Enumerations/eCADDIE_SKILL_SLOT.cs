namespace NetMessage;

public enum eCADDIE_SKILL_SLOT : byte
{
    INDEX_1 = 0,
    INDEX_2 = 1,
    INDEX_3 = 2,
    INDEX_MAX = 3,
}
