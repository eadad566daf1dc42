namespace Plumefrolic;

/// <summary>How a caddie's balloon shows what is in it.</summary>
public enum PETBALLOON
{
    PLAIN,
    JOY,
    WORRY,
}
