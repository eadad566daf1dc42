namespace pv;

/// <summary>The ball's position relative to the nearest cup.</summary>
public enum HOLEAREA
{
    HOLEAREA_NOTHOLEAREA = 0,
    HOLEAREA_OUTSIDE = 1,
    HOLEAREA_ARROUND = 2,
    HOLEAREA_OVER = 3,
    HOLEAREA_BOTTOM = 4,
    HOLEAREA_EDGE = 5,
    HOLEAREA_OUTEREDGE = 6,
    HOLEAREA_WALL = 7,
    HOLEAREA_COUNT = 8,
}
