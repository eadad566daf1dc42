namespace Plumefrolic;

/// <summary>The text below the picture of an item.</summary>
/// <param name="IsBetter">Whether the item is better than the golfer's current one.</param>
public readonly record struct GearNote(string Text, bool IsBetter = false);
