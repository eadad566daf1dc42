namespace NetMessage;

public enum eCADDIE_ADVICE_CONDITIONTYPE
{
    NULL = 0,
    TARGET_TERRAIN = 1,
    BALL_TERRAIN = 2,
    SHOT_RESULT = 3,
    SHOT_DIVISION = 4,
    SHOT_DISTANCE = 5,
    HOLECUP_RANGE = 6,
    BALL_SPEED = 7,
    CUPIN = 8,
    HOLE_RESULT = 9,
    FRINGE_DISTANCE = 10,
    ONGREEN_RESULT = 11,
    WIND = 12,
    MAX = 13,
}
