namespace Plumefrolic;

/// <summary>What the golfer achieves in a match if the next stroke drops.</summary>
public enum eCONCEDE
{
    NONE = 0,
    WIN = 1,
    HALVE = 3,
}
