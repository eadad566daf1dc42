namespace NetMessage;

public enum eCLUB_WAR_MEMBER_RECORD_TYPE : byte
{
    CUR = 1,
    PRE = 2,
    TOTAL = 3,
}
