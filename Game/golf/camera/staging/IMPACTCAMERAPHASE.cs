namespace Plumefrolic;

/// <summary>The stages of the view of a shot, from the swing to the ball at rest.</summary>
enum IMPACTCAMERAPHASE
{
    INIT = 0,
    CUT = 1,
    HIT = 2,
    FLY = 3,
    CHASE = 4,
    COUNT = 5,
}
