namespace Plumefrolic;

/// <summary>The fabrics that stand in for clothes at the Tailor's, and how much of each the player has.</summary>
public sealed class UI_CostumeMatInfo : UIPopupBase
{
    public UIRect m_Fabrics;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        List<ItemData> fabrics = Items.GetCostumePieces();
        List<UI_RewardItem> icons = UIUtil.ResizeChildren<UI_RewardItem>(m_Fabrics, fabrics.Count);
        for (int i = 0; i < fabrics.Count; i++)
        {
            icons[i].SetReward(eITEM_TYPE.COSTUME_PIECE, fabrics[i].table_idx, 1);
            icons[i].m_Count.Object.Active = true; // even for one or none
            icons[i].m_Count.text = $"x{CUtil.GetMoneyCommaString(Inventory.GetHaveMatItemCount(fabrics[i].table_idx))}";
        }
    }
}
