namespace Plumefrolic;

/// <summary>Asks which piece of the same set to use up, so that the result of a fitting isn't random.</summary>
public sealed class UI_GearFittingSelectMaterial : UI_GearSelect
{
    protected override GearChoice GetChoice(Metadata? metadata) => new("GEAR_FITTING_TEXT10", "GEAR_FITTING_NONE",
        Inventory.GetFittingMatList(metadata.GetBaseGear(), Inventory.GetHaveItem(metadata.GetBaseGear()).itemInfo.gearInfo.setGroupID));

    protected override void OnChosen(ServerItemData gear) =>
        UIWindowManager.Instance?.GetPopup<UI_GearFitting>()?.SetMaterial(gear.server_idx);
}
