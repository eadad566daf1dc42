namespace Plumefrolic;

/// <summary>A line of gear, or the gear of a kind that belongs to none.</summary>
/// <param name="Set">Null for gear without a line.</param>
public sealed record GearBookPage(GearSetItemData? Set, IReadOnlyList<ItemData> Pieces);
