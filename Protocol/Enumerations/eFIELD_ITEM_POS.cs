namespace NetMessage;

public enum eFIELD_ITEM_POS : byte
{
    NONE = 0,
    FAIRWAY = 1,
    GREEN = 2,
    MAX = 3,
}
