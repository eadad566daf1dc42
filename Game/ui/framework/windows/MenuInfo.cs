namespace Plumefrolic;

/// <summary>An open menu.</summary>
public sealed class MenuInfo(UIWindowBase window)
{
    public UIWindowBase window { get; } = window;

    /// <summary>Null if the window isn't of a menu's class.</summary>
    public UIMenuBase? menu => window as UIMenuBase;
}
