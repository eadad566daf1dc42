namespace Plumefrolic;

/// <summary>What stands below the picture of a thing.</summary>
/// <param name="IsBetter">The golfer would be better off with it.</param>
public readonly record struct GearNote(string Text, bool IsBetter = false);
