namespace Q4.effect;

public enum SHOT_ORDER_TYPE
{
    TEE = 0,
    SECOND = 1,
    APPROACH = 2,
    PUTT = 3,
    MAX = 4,
}
