namespace Plumefrolic;

/// <summary>Asks which piece of the same set to use up, so that the result of a fitting isn't random.</summary>
public sealed class UI_GearFittingSelectMaterial : UI_GearSelect
{
    protected override GearChoice Offer(Metadata? metadata) => new("GEAR_FITTING_TEXT10", "GEAR_FITTING_NONE",
        Bag.GetFittingMatList(metadata.BaseGear(), Bag.GetHaveItem(metadata.BaseGear()).itemInfo.gearInfo.setGroupID));

    protected override void Take(ServerItemData gear) =>
        UIWindowManager.Instance?.GetPopup<UI_GearFitting>()?.SetMaterial(gear.server_idx);
}
