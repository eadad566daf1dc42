namespace Plumefrolic;

/// <summary>Shows a piece and its possible successors, and asks for confirmation.</summary>
public sealed class UI_GearUpgradeMessageBox : GearConfirmPopup
{
    public UI_GearFace m_BaseGear;
    public UI_GearFace m_NextGear;
    public Q4Text m_Question;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        ServerItemData gear = Inventory.GetHaveItem(metadata.Get("serverIndex", 0ul));
        m_BaseGear.SetData(gear);
        m_NextGear.SetUpgradeIcon(gear.itemInfo, gear.rank + 1);
        m_Question.text =
            CTextData.GetTextFormat("GEAR_UPGRADE_ASK", GearText.NameAndLevel(gear), CTextData.GetText($"RANK_{gear.rank + 1}"));
    }
}
