namespace Plumefrolic;

/// <summary>An open menu.</summary>
public sealed class MenuInfo(UIWindowBase window)
{
    public UIWindowBase window { get; } = window;

    /// <summary>Null if the window doesn't derive from <see cref="UIMenuBase"/>.</summary>
    public UIMenuBase? menu => window as UIMenuBase;
}
