namespace Plumefrolic;

/// <summary>Shows a piece that all golfers can wear again.</summary>
public sealed class UI_GearFittingInitResult : UIPopupBase
{
    public UI_GearFace m_GearButton;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_GearButton.SetData(Inventory.GetHaveItem(metadata.GetBaseGear()));
    }
}
