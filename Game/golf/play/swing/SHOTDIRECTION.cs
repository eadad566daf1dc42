namespace pv;

/// <summary>The swings that are staged at length.</summary>
public enum SHOTDIRECTION
{
    SD_NONE = 0,

    /// <summary>Time almost stops before the strike.</summary>
    SD_STOPCAMERA = 1,

    /// <summary>The golfer swings three times; only the last ball counts.</summary>
    SD_TRIPLESWING = 2,

    /// <summary>The golfer is shown while the ball is flying.</summary>
    SD_LOOKCHARACTER = 3,
}
