namespace NetMessage;

public enum eCLUB_WAR_SEASON_PERIOD : byte
{
    NONE = 0,
    READY = 1,
    OPEN = 2,
    CLEANNING = 3,
    BREAK = 4,
    MAX = 5,
}
