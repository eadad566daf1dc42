namespace Plumefrolic;

/// <summary>The special gear of one slot, in all ranks. A touch explains how to get it.</summary>
public sealed class UI_GoldenBirdieKind : Component
{
    public Image m_Icon;
    public Q4Text m_Name;
    public Q4Text m_Count;
    public Color m_Owned;
    public Color m_Missing;

    ItemData shownGear;

    /// <param name="ranks">The same piece in all ranks, lowest first.</param>
    public void Show(IReadOnlyList<ItemData> ranks)
    {
        int ownedCount = Inventory.GetHaveItemDic().Values.Count(item => ranks.Contains(item.itemInfo));
        shownGear = ranks.LastOrDefault(static gear => Inventory.IsExistItemToScriptIdx(gear.table_idx)) ?? ranks[0];
        UIUtil.ChangeSprite("Icons/", shownGear.path, m_Icon);
        m_Icon.Color = ownedCount > 0 ? m_Owned : m_Missing;
        m_Name.TextKey = shownGear.GetTextKey();
        m_Count.text = $"x{ownedCount}";
    }

    public void OnClickKind() => UIWindowManager.Instance?.ShowPopupGoldenBirdieGetInfo(shownGear.table_idx);
}
