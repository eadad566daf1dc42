namespace Q4;

/// <summary>The weekly challenge in the dome. There is none yet.</summary>
public sealed class TriModeManager : Singleton<TriModeManager>
{
    public bool IsOpened() => false;

    /// <summary>How long until the week opens or closes.</summary>
    public TimeSpan GetRemaintime() => TimeSpan.Zero;
}
