namespace Plumefrolic;

/// <summary>The items from which the player can choose.</summary>
/// <param name="Title">A text key.</param>
/// <param name="EmptyMessage">The text key of the message for an empty list.</param>
public sealed record GearChoice([property: TextKey] string Title, [property: TextKey] string EmptyMessage,
    IReadOnlyList<ServerItemData> Choices)
{
    /// <summary>
    /// The text key that explains why a piece may be missing. Most work uses up the chosen piece, so worn gear isn't listed.
    /// </summary>
    [TextKey] public string MissingHint { get; init; } = "GEAR_PICK_FREE";
}
