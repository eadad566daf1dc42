namespace pv;

/// <summary>The ways in which a swing is told at more length than others.</summary>
public enum SHOTDIRECTION
{
    SD_NONE = 0,

    /// <summary>Time nearly stops before the strike.</summary>
    SD_STOPCAMERA = 1,

    /// <summary>The golfer swings three times; only the last ball counts.</summary>
    SD_TRIPLESWING = 2,

    /// <summary>The golfer is seen while the ball is on its way.</summary>
    SD_LOOKCHARACTER = 3,
}
