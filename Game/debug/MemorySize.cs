namespace Plumefrolic;

/// <summary>The memory that the game uses, for testers' displays.</summary>
public static class MemorySize
{
    /// <summary>In kilobytes.</summary>
    public static float UsedMemorySize => Environment.WorkingSet / 1024f;
}
