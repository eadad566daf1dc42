namespace Plumefrolic;

/// <summary>What stands below the picture of a thing.</summary>
/// <param name="IsBetter">It beats what the golfer wears.</param>
public readonly record struct GearNote(string Text, bool IsBetter = false);
