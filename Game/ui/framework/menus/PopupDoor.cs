namespace Plumefrolic;

/// <summary>A popup that opens as menus do.</summary>
/// <param name="Icon">On its button among the menus; empty for a popup without one.</param>
/// <param name="Name">A text key.</param>
sealed record PopupDoor(string Icon, string Name, Action<UIWindowManager> Open)
{
    public PopupDoor(Action<UIWindowManager> open) : this("", "", open) { }

    /// <summary>Where its badge looks for news; empty for one without any.</summary>
    public string News { get; init; } = "";
}
