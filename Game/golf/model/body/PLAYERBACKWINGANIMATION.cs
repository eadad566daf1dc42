namespace pv;

/// <summary>What wings on a golfer's back can do.</summary>
public enum PLAYERBACKWINGANIMATION
{
    APPEAR = 0,
    STAND = 1,
    IDLE = 2,
    COUNT = 3,
}
