namespace Plumefrolic;

/// <summary>The heaps into which letters are sorted, in the order of their tabs.</summary>
public enum eMAIL_TYPE
{
    SHOP = 0,
    CONTENT = 1,
    FRIENDSHIP = 2,
    COUNT = 3,
}
