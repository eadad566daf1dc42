namespace Plumefrolic;

/// <summary>Who leads a match by as many holes as are left.</summary>
public enum eDORMIE
{
    MINE = 1,
    THEIRS = 2,
    NONE = 3,
}
