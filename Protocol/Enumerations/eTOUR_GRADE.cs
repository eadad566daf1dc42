namespace NetMessage;

public enum eTOUR_GRADE : byte
{
    NONE = 0,
    JUNIOR = 1,
    AMATEUR = 2,
    SEMI_PRO = 3,
    PRO = 4,
    WORLDCLASS = 5,
    MAX = 6,
}
