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

    public void SetData(eCHAR_TYPE golfer) => SetData(golfer, Bag.GetEquipServerIdx(golfer, m_Type));

    /// <param name="thing">0 for the golfer's default gear.</param>
    public void SetData(eCHAR_TYPE golfer, ulong thing)
    {
        InventoryManager bag = Bag;
        ServerItemData worn = bag.GetHaveItem(thing);
        ItemData item = worn != ServerItemData.NULL ? worn.itemInfo : bag.GetDefault(golfer, m_Type);
        m_Frame.Show(worn != ServerItemData.NULL ? worn.rank : (int)item.rank);
        UIUtil.ChangeSprite("Icons/", item.path, m_ImgIcon);
        m_TextEnchant.text = $"+{worn.enchant_count}";
        m_Level.Object.Active = worn.enchant_count > 0;
        m_Level.SetIsLast(isLast: worn.IsMaxEnchant());
        m_TextCnt?.text = bag.GetHaveItemCount(m_Type) is > 0 and var others ? $"{others}" : "";
    }

    public void OnClickGearEquipInfo() => Picked?.Invoke(m_Type);
}
