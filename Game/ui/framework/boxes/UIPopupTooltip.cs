namespace Plumefrolic;

/// <summary>A short explanation that closes with any click. The caller sets the text.</summary>
public sealed class UIPopupTooltip : UIPopupBase
{
    public Q4Text m_Message;

    public Q4Text MessageText => m_Message;

    public void OnClickAnywhere() => OnClose();
}

public static class TooltipOpener
{
    public static UIPopupTooltip? ShowTooltip(this UIWindowManager windowManager) =>
        windowManager.ShowInstancePopup(PathData.UI_PREFAB_PATH, nameof(UIPopupTooltip), metadata: null) as UIPopupTooltip;
}
