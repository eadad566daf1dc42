namespace NetMessage;

public enum eCLUB_WAR_GAME_PERIOD : byte
{
    NONE = 0,
    MATCHING = 1,
    PLAYING = 2,
    CLEANING = 3,
    BREAK = 4,
    MAX = 5,
}
