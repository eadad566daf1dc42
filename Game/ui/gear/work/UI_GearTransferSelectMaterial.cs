namespace Plumefrolic;

/// <summary>Asks which piece should transfer its levels.</summary>
public sealed class UI_GearTransferSelectMaterial : UI_GearSelect
{
    protected override GearChoice GetChoice(Metadata? metadata)
    {
        ServerItemData targetGear = Inventory.GetHaveItem(metadata.Get("serverIndex", 0ul));
        return new GearChoice("GEAR_ENCHANT_TEXT18", "GEAR_ENCHANT_TEXT26",
            Inventory.GetTransferMatList(targetGear.rank, targetGear.enchant_count, targetGear.itemInfo.type));
    }

    protected override void OnChosen(ServerItemData gear) =>
        UIWindowManager.Instance?.GetPopup<UI_GearEnchant>()?.SetTransferMaterial(gear.server_idx);
}
