namespace Plumefrolic;

/// <summary>A popup that opens like a menu.</summary>
/// <param name="Icon">The icon of its button among the menus; empty for a popup without one.</param>
/// <param name="Name">A text key.</param>
sealed record PopupRoute(string Icon, string Name, Action<UIWindowManager> Open)
{
    public PopupRoute(Action<UIWindowManager> open) : this("", "", open) { }

    /// <summary>The place whose news its badge shows; empty for none.</summary>
    public string BadgePlace { get; init; } = "";
}
