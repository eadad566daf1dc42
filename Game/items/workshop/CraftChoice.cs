namespace Plumefrolic;

/// <summary>A slot of a recipe that the player wants to fill.</summary>
/// <param name="Others">What lies in the other slots, by its keys.</param>
/// <param name="Chosen">Hears the key of the piece.</param>
public sealed record CraftChoice(int GroupId, int ConditionId, IReadOnlyCollection<ulong> Others, Action<ulong> Chosen);
