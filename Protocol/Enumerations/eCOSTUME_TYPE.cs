namespace NetMessage;

public enum eCOSTUME_TYPE
{
    CLOTHES = 0,
    HAIR = 1,
    FACE = 2,
    BAG = 3,
    MAX = 4,
    NONE = 5,
    COSTUME_PIECE = 6,
}
