namespace NetMessage;

public enum eGEAR_TYPE : byte
{
    MIN = 0,
    WOOD = 0,
    IRON = 1,
    WEDGE = 2,
    PUTTER = 3,
    CLUB_COVER = 4,
    CLUBBAG = 5,
    GOLFBALL = 6,
    MAX = 7,
    NONE = 8,
}
