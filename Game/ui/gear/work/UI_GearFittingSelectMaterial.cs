namespace Plumefrolic;

/// <summary>Which piece of the same line is used up, so that a fitting needs no luck?</summary>
public sealed class UI_GearFittingSelectMaterial : UI_GearSelect
{
    protected override GearChoice Offer(Metadata? metadata) => new("GEAR_FITTING_TEXT10", "GEAR_FITTING_NONE",
        Bag.GetFittingMatList(metadata.BaseGear(), Bag.GetHaveItem(metadata.BaseGear()).itemInfo.gearInfo.setGroupID));

    protected override void Take(ServerItemData gear) =>
        UIWindowManager.Instance?.GetPopup<UI_GearFitting>()?.SetMaterial(gear.server_idx);
}
