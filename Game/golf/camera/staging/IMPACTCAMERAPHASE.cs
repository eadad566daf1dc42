namespace Plumefrolic;

/// <summary>How far the view of a shot has come, from the golfer's swing to the ball at rest.</summary>
enum IMPACTCAMERAPHASE
{
    INIT = 0,
    CUT = 1,
    HIT = 2,
    FLY = 3,
    CHASE = 4,
    COUNT = 5,
}
