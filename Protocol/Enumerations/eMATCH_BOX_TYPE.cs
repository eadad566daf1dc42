namespace NetMessage;

public enum eMATCH_BOX_TYPE : byte
{
    GROWTH = 0,
    GOLD = 1,
    MAX = 2,
    INVALID = 3,
}
