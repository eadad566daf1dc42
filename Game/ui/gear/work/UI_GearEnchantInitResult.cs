namespace Plumefrolic;

/// <summary>Shows a piece after its levels have been removed.</summary>
public sealed class UI_GearEnchantInitResult : UIPopupBase
{
    public UI_GearFace m_GearButton;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_GearButton.SetData(Inventory.GetHaveItem(metadata.GetBaseGear()));
    }
}
