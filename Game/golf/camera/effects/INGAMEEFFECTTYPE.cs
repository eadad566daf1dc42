namespace pv;

/// <summary>Where an effect of a round is played.</summary>
public enum INGAMEEFFECTTYPE
{
    /// <summary>At the ball, turned towards the aim.</summary>
    IGET_BALLSHOT = 0,
    IGET_BALLBOUND = 1,

    /// <summary>At the ball, with a camera shake.</summary>
    IGET_BALLOBJECTBOUND = 2,

    /// <summary>Along with the ball, until it lands.</summary>
    IGET_BALLFLYING = 3,
    IGET_HOLE = 4,

    /// <summary>Where the golfer's ball was struck.</summary>
    IGET_CONGRATULATION = 5,

    /// <summary>Around the camera and turning with it, until the ball lands.</summary>
    IGET_CAMERA = 6,

    /// <summary>Around the camera.</summary>
    IGET_FIXEDCAMERA = 7,

    /// <summary>Nowhere.</summary>
    IGET_COUNT = 8,
}
