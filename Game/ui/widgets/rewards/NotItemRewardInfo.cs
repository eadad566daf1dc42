namespace Plumefrolic;

/// <summary>A reward that stands in no table of items.</summary>
/// <param name="Name">Already in the player's language, like the description.</param>
public sealed record NotItemRewardInfo(string ImageName, string Name, string Description, int Count);
