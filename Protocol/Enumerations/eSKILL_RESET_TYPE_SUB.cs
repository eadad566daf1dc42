namespace NetMessage;

public enum eSKILL_RESET_TYPE_SUB : byte
{
    RESET = 0,
    CHOICE = 1,
    CHOICE_OUT = 2,
}
