namespace Q4;

/// <summary>A set with the gear that counts for it.</summary>
public sealed record SingleGearSetItem(GearSetItemData SetItemData, List<int> SetItems);
