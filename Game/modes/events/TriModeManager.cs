namespace Q4;

/// <summary>The weekly challenge in the dome. There is none yet.</summary>
public sealed class TriModeManager : Singleton<TriModeManager>
{
    /// <summary>What is played of it, or null.</summary>
    public TriModeLocalData? LocalData => null;

    public bool IsOpened() => false;

    /// <summary>How long until the week opens or closes.</summary>
    public TimeSpan GetRemaintime() => TimeSpan.Zero;
}
