namespace Plumefrolic;

/// <summary>Shows a piece without its levels.</summary>
public sealed class UI_GearEnchantInitResult : UIPopupBase
{
    public UI_GearFace m_GearButton;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_GearButton.SetData(Bag.GetHaveItem(metadata.BaseGear()));
    }
}
