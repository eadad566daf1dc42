namespace Plumefrolic;

/// <summary>Shows what a piece of special gear is good for, and how to get it.</summary>
public sealed class UI_PopupGoldenBirdieGetInfo : UIPopupBase
{
    public UI_GearFace m_Gear;
    public Q4Text m_Desc;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        ItemData gear = Items.GetItem(metadata.Get("id", 0));
        m_Gear.SetData(new ServerItemData { table_idx = gear.table_idx, rank = (byte)gear.rank });
        m_Desc.TextKey = gear.desc;
    }

    public void OnClickWorkshop()
    {
        OnClose();
        Windows.ChangeMenu(eMENU_MODE.WORKSHOP, isShortCut: true);
    }
}
