namespace Plumefrolic;

/// <summary>What the coming stroke can still do for its golfer if it drops.</summary>
public enum eCONCEDE
{
    NONE = 0,
    WIN = 1,
    HALVE = 3,
}
