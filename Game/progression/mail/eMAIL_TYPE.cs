namespace Plumefrolic;

/// <summary>The groups of letters, in the order of their tabs.</summary>
public enum eMAIL_TYPE
{
    SHOP = 0,
    CONTENT = 1,
    FRIENDSHIP = 2,
    COUNT = 3,
}
