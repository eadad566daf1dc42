namespace Plumefrolic;

/// <summary>A popup that has a button of its own among the menus.</summary>
/// <param name="Name">A text key.</param>
sealed record PopupDoor(string Icon, string Name, Action<UIWindowManager> Open)
{
    /// <summary>Where its badge looks for news; empty for one without any.</summary>
    public string News { get; init; } = "";
}
