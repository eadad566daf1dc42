namespace Plumefrolic;

/// <summary>What a badge tells. Yellow is the more urgent one.</summary>
public enum eTickerType
{
    NONE = 0,
    YELLOW = 1,
    RED = 2,
}
