namespace Plumefrolic;

/// <summary>The windows of the lobby.</summary>
public sealed partial class UIWindowManager
{
    public UIPopupOption? ShowPopupOption() => ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopupOption") as UIPopupOption;
}
