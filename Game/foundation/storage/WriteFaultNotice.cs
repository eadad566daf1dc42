namespace Plumefrolic;

/// <summary>Tells the player when the game can't save, and in which folder.</summary>
public sealed class WriteFaultNotice : Component
{
    /// <summary>Real seconds before the notice can appear again.</summary>
    const double MinSecondsBetweenNotices = 300;

    double nextNoticeTime;

    protected override void OnFrame()
    {
        if (Clock.RealTime < nextNoticeTime || WriteFaults.TakeFaultyFolder() is not { } folder) return;
        nextNoticeTime = Clock.RealTime + MinSecondsBetweenNotices;
        UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetTextFormat("WRITE_FAULT", folder));
    }
}
