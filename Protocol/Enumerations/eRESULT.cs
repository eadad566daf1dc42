namespace NetMessage;

public enum eRESULT : byte
{
    NOTPLAY = 0,
    FIRST_ = 1,
    SECOND_ = 2,
    THIRD_ = 3,
    FOURTH_ = 4,
    FIFTH_ = 5,
    SIXTH_ = 6,
    SEVENTH_ = 7,
    EIGHTH_ = 8,
    NINETH_ = 9,
    TENTH_ = 10,
    WINNER = 1,
    LOSE = 2,
    DRAW = 3,
    GIVEUP = 4,
}
