namespace Plumefrolic;

/// <summary>Asks which piece should transfer its levels.</summary>
public sealed class UI_GearTransferSelectMaterial : UI_GearSelect
{
    protected override GearChoice Offer(Metadata? metadata)
    {
        ServerItemData taker = Bag.GetHaveItem(metadata.Get("serverIndex", 0ul));
        return new GearChoice("GEAR_ENCHANT_TEXT18", "GEAR_ENCHANT_TEXT26",
            Bag.GetTransferMatList(taker.rank, taker.enchant_count, taker.itemInfo.type));
    }

    protected override void Take(ServerItemData gear) =>
        UIWindowManager.Instance?.GetPopup<UI_GearEnchant>()?.SetTransferMaterial(gear.server_idx);
}
