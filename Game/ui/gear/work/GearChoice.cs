namespace Plumefrolic;

/// <summary>What the player may choose from.</summary>
/// <param name="Title">A text key.</param>
/// <param name="None">What to say if there is nothing: a text key, too.</param>
public sealed record GearChoice([property: TextKey] string Title, [property: TextKey] string None, IReadOnlyList<ServerItemData> Things)
{
    /// <summary>
    /// Why the player may not find a piece: a text key. Most work uses up what is chosen, and nobody's gear is taken off for that.
    /// </summary>
    [TextKey] public string Missing { get; init; } = "GEAR_PICK_FREE";
}
