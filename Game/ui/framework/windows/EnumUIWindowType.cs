namespace Plumefrolic;

public abstract partial class UIWindowBase
{
    /// <summary>The layers of windows. On one canvas, a higher one lies above a lower one.</summary>
    public enum EnumUIWindowType
    {
        inMenuPopup,
        menu,
        menuPopup,
        video,
        outermostMenuLayer,
        inGameOverlay,
        inGamePopup,
        backgroundEffectPopup,
        chatPopup,
        miniPopup,
        instantPopup,
        captureLayer,
        overlayPopup_15,
        systemPopup,
        waitPopup,
        episodePopup,
        max,
    }
}
