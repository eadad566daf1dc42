namespace NetMessage;

public enum eCLUB_WAR_SCHEDULE_TYPE : byte
{
    SEASON = 1,
    GAME = 2,
}
