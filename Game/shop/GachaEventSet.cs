namespace Plumefrolic;

/// <summary>What an event's boxes hold more of: a line of gear, an outfit, or what a golfer has of its own.</summary>
/// <param name="Golfer">Whose clothes they are; NONE for gear.</param>
/// <param name="HasMoves">A golfer who wears all of it makes a special entrance.</param>
public sealed record GachaEventSet(string Name, IReadOnlyList<ItemData> Pieces, eCHAR_TYPE Golfer = eCHAR_TYPE.NONE, bool HasMoves = false);
