namespace Plumefrolic;

/// <summary>The golfer's gear in one slot. A touch shows all gear that fits.</summary>
public sealed class UI_GearSlot : Component
{
    public ITEM_TYPE m_Type;
    public UIRankFrame m_Frame;
    public Image m_ImgIcon;
    public Leaf m_Level;
    public Q4Text m_TextEnchant;
    public SceneObject m_Chosen;

    /// <summary>The number of other pieces in the bag. Only present there.</summary>
    [Optional] public Q4Text? m_TextCnt;

    /// <summary>Flashes when gear has been put on.</summary>
    public ClipPlayer mEffEquipGear;

    public Action<ITEM_TYPE>? Picked { get; set; }

    public void SetData(eCHAR_TYPE golfer) => SetData(golfer, Inventory.GetEquipServerIdx(golfer, m_Type));

    /// <param name="serverIndex">0 for the golfer's default gear.</param>
    public void SetData(eCHAR_TYPE golfer, ulong serverIndex)
    {
        InventoryManager bag = Inventory;
        ServerItemData wornGear = bag.GetHaveItem(serverIndex);
        ItemData item = wornGear != ServerItemData.NULL ? wornGear.itemInfo : bag.GetDefaultItem(golfer, m_Type);
        m_Frame.Show(wornGear != ServerItemData.NULL ? wornGear.rank : (int)item.rank);
        UIUtil.ChangeSprite("Icons/", item.path, m_ImgIcon);
        m_TextEnchant.text = $"+{wornGear.enchant_count}";
        m_Level.Object.Active = wornGear.enchant_count > 0;
        m_Level.SetLevelColor(isMaximum: wornGear.IsMaxEnchant());
        m_TextCnt?.text = bag.GetHaveItemCount(m_Type) is > 0 and var otherCount ? $"{otherCount}" : "";
    }

    public void OnClickGearEquipInfo() => Picked?.Invoke(m_Type);
}
