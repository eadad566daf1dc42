namespace NetMessage;

public enum eCLUB_WAR_MEMBER_RECORD_PAR_TYPE : byte
{
    ALL = 0,
}
