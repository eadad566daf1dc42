namespace Plumefrolic;

/// <summary>What a badge tells. Yellow goes before red.</summary>
public enum eTickerType
{
    NONE = 0,
    YELLOW = 1,
    RED = 2,
}
