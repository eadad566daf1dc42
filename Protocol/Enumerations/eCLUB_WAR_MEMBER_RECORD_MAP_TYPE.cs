namespace NetMessage;

public enum eCLUB_WAR_MEMBER_RECORD_MAP_TYPE : byte
{
    ALL = 0,
}
