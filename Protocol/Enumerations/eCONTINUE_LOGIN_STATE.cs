namespace NetMessage;

public enum eCONTINUE_LOGIN_STATE : byte
{
    eCONTINUE_LOGIN_NONE = 0,
    eCONTINUE_LOGIN_PROGRESS = 1,
    eCONTINUE_LOGIN_FINISH = 2,
}
