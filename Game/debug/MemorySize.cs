namespace Plumefrolic;

/// <summary>How much memory the program takes, for the displays of testers.</summary>
public static class MemorySize
{
    /// <summary>In kilobytes.</summary>
    public static float UsedMemorySize => Environment.WorkingSet / 1024f;
}
