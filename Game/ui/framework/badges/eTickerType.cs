namespace Plumefrolic;

/// <summary>The states of a badge. Yellow has priority over red.</summary>
public enum eTickerType
{
    NONE = 0,
    YELLOW = 1,
    RED = 2,
}
