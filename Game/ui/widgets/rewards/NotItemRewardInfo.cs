namespace Plumefrolic;

/// <summary>A reward that isn't in the item table.</summary>
/// <param name="Name">Already translated, like the description.</param>
public sealed record NotItemRewardInfo(string ImageName, string Name, string Description, int Count);
