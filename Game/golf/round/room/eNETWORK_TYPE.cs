namespace Plumefrolic;

/// <summary>Whether a server leads the round.</summary>
public enum eNETWORK_TYPE
{
    MULTI = 0,
    SINGLE = 1,
    MAX = 2,
}
