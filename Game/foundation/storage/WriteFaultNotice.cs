namespace Plumefrolic;

/// <summary>Tells the player when the game can't save, and in which folder.</summary>
public sealed class WriteFaultNotice : Component
{
    /// <summary>
    /// Real seconds before the notice can appear again. Faults until then are forgotten, because they may be over when it ends.
    /// </summary>
    const double MinSecondsBetweenNotices = 300;

    double nextNoticeTime;

    protected override void OnFrame()
    {
        if (WriteFaults.TakeFaultyFolder() is not { } folder || Clock.RealTime < nextNoticeTime) return;
        nextNoticeTime = Clock.RealTime + MinSecondsBetweenNotices;
        UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetTextFormat("WRITE_FAULT", folder));
    }
}
