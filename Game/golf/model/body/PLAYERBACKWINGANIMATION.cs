namespace pv;

/// <summary>The animations of wings on a golfer's back.</summary>
public enum PLAYERBACKWINGANIMATION
{
    APPEAR = 0,
    STAND = 1,
    IDLE = 2,
    COUNT = 3,
}
