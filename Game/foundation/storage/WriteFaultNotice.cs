namespace Plumefrolic;

/// <summary>Tells the player when the game can't save, and in which folder.</summary>
public sealed class WriteFaultNotice : Component
{
    /// <summary>Real seconds before the notice can appear again.</summary>
    const double Pause = 300;

    double next;

    protected override void OnFrame()
    {
        if (Clock.RealTime < next || WriteFaults.Take() is not { } folder) return;
        next = Clock.RealTime + Pause;
        UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetTextFormat("WRITE_FAULT", folder));
    }
}
