namespace Plumefrolic;

/// <summary>A set that an event's boxes contain more of: a line of gear, an outfit, or a golfer's own items.</summary>
/// <param name="Golfer">The golfer whose clothes they are; NONE for gear.</param>
/// <param name="HasMoves">Whether a golfer who wears the whole set makes a special entrance.</param>
public sealed record GachaEventSet(string Name, IReadOnlyList<ItemData> Pieces, eCHAR_TYPE Golfer = eCHAR_TYPE.NONE, bool HasMoves = false);
