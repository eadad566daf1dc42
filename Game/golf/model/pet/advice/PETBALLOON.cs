namespace Plumefrolic;

/// <summary>The shapes of a caddie's speech balloon.</summary>
public enum PETBALLOON
{
    PLAIN,
    JOY,
    WORRY,
}
