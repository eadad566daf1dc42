namespace NetMessage;

public enum eSLOT_TEAM : byte
{
    RED_SLOT = 0,
    BLUE_SLOT = 1,
    MAX_SLOT_TEAM = 2,
    NON_SLOT = 3,
}
