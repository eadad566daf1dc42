namespace Plumefrolic;

/// <summary>The special gear of one slot, in all ranks. A touch explains how to get it.</summary>
public sealed class UI_GoldenBirdieKind : Component
{
    public Image m_Icon;
    public Q4Text m_Name;
    public Q4Text m_Count;
    public Color m_Owned;
    public Color m_Missing;

    ItemData shown;

    /// <param name="ranks">The same piece in all ranks, lowest first.</param>
    public void Show(IReadOnlyList<ItemData> ranks)
    {
        int owned = Bag.GetHaveItemDic().Values.Count(item => ranks.Contains(item.itemInfo));
        shown = ranks.LastOrDefault(static gear => Bag.IsExistItemToScriptIdx(gear.table_idx)) ?? ranks[0];
        UIUtil.ChangeSprite("Icons/", shown.path, m_Icon);
        m_Icon.Color = owned > 0 ? m_Owned : m_Missing;
        m_Name.TextKey = shown.GetTextKey();
        m_Count.text = $"x{owned}";
    }

    public void OnClickKind() => UIWindowManager.Instance?.ShowPopupGoldenBirdieGetInfo(shown.table_idx);
}
