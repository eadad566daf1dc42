namespace NetMessage;

public enum eSKILL_RESET_TYPE : byte
{
    SKILL_TREE = 0,
    NATURE = 1,
}
