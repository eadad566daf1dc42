namespace Plumefrolic;

/// <summary>What some choices for a room are about. Two about the same would leave one of them nothing to do.</summary>
public enum eROOM_MATTER
{
    NONE,
    WIND,
    TREATS,
    SHAPES,
    PERFECT_ZONE,
}
