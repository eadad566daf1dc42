namespace Plumefrolic;

/// <summary>The destination of a tab on the events board.</summary>
/// <param name="Page">A menu, or WEB for a page in the browser.</param>
/// <param name="Tab">What to open in the menu, or the page's address.</param>
public readonly record struct DirectPage(string Page, string Tab)
{
    const string Web = "WEB";

    bool IsWeb => Page.Equals(Web, StringComparison.OrdinalIgnoreCase);

    eMENU_MODE Menu => Enum.TryParse(Page, ignoreCase: true, out eMENU_MODE menu) ? menu : eMENU_MODE.DEFAULT;

    /// <summary>Whether the player has unlocked it.</summary>
    public bool IsOpen => IsWeb || Menu != eMENU_MODE.DEFAULT && UIWindowManager.Instance?.GetMenuOpenConditions(Menu) == true;

    /// <summary>Whether the player is already in that menu.</summary>
    public bool IsCurrentMenu => !IsWeb && UIWindowManager.Instance?.CurrentMenu == Menu;

    public void Open()
    {
        if (IsWeb) NativePlugin.OpenURL(Tab);
        else if (Tab != "" && IsOpen) UIWindowManager.Instance?.ChangeMenu(Menu, isShortCut: true, shortcutTab: Tab);
        else UIWindowManager.Instance?.EnterMenu(Menu);
    }
}
