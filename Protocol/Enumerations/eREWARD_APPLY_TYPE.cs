namespace NetMessage;

public enum eREWARD_APPLY_TYPE : byte
{
    NONE = 0,
    BOOSTER = 1,
    HOTTIME = 2,
    CADDIE_MISSION = 3,
    MAX = 4,
}
