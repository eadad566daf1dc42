namespace NetMessage;

public enum eCLUB_MEMBER_UPDATE : byte
{
    CONNECT = 0,
    DISCONNECT = 1,
    JOIN = 2,
    ACCEPT = 3,
    REFUSE = 4,
    JOIN_CANCEL = 5,
    APPOINT = 6,
    EXPULSION = 7,
    LEAVE = 8,
    TRANSFER = 9,
    MAX = 10,
}
