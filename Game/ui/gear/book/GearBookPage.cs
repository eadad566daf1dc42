namespace Plumefrolic;

/// <summary>A gear set, or all gear of one kind without a set.</summary>
/// <param name="Set">Null for gear without a set.</param>
public sealed record GearBookPage(GearSetItemData? Set, IReadOnlyList<ItemData> Pieces);
