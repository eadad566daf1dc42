namespace Plumefrolic;

/// <summary>A slot of a recipe that the player wants to fill.</summary>
/// <param name="UsedKeys">The keys of the pieces in all of the recipe's slots. This includes the slot itself, because a player who opens a
/// full slot wants another piece.</param>
/// <param name="OnChosen">Receives the key of the chosen piece.</param>
public sealed record CraftChoice(int GroupId, int ConditionId, IReadOnlyCollection<ulong> UsedKeys, Action<ulong> OnChosen);
