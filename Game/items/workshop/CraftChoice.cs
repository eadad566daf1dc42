namespace Plumefrolic;

/// <summary>A slot of a recipe that the player wants to fill.</summary>
/// <param name="Taken">What lies in the recipe's slots, by its keys. In this one too: a player who opens a full slot wants something
/// else.</param>
/// <param name="Chosen">Hears the key of the piece.</param>
public sealed record CraftChoice(int GroupId, int ConditionId, IReadOnlyCollection<ulong> Taken, Action<ulong> Chosen);
