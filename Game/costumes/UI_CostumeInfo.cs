namespace Plumefrolic;

/// <summary>Details of a piece of clothing: its golfer, its source, and how much of its set the player has.</summary>
public sealed class UI_CostumeInfo : Component
{
    public UIRankFrame m_Frame;
    public Image m_ImgIcon;
    public Q4Text m_Rank;
    public Image m_ImgCharacter;
    public Q4Text m_TextItemName;
    public SceneObject[] m_GradeParent;
    public Q4Text m_TextItemDesc;
    public SceneObject m_SetItemInfo;
    public Q4Text m_TextSetItemName;
    public UI_CostumeButton[] m_SetPieces;
    public Image m_ImageSetRewardIcon;
    public Q4Text m_TextSetRewardCount;

    /// <summary>Uses the rank of the owned piece, which may have been upgraded.</summary>
    public void SetData(ServerItemData ownedItem) => SetData(ownedItem.itemInfo, ownedItem.rank);

    public void SetData(ItemData item, int rank)
    {
        m_Frame.Show(rank);
        UIUtil.ChangeSprite("Icons/", item.path, m_ImgIcon);
        m_Rank.TextKey = $"RANK_{Math.Max(rank, 1)}";
        UIUtil.ShowGolferIcon(item.characterlimit, m_ImgCharacter);
        m_TextItemName.TextKey = item.name;
        UIUtil.ShowFirst(m_GradeParent, rank);
        m_TextItemDesc.text = CTextData.GetText(item.getDesc);
        CostumeBookSet? set = Costumes.GetCostumeBookSet(item.table_idx);
        m_SetItemInfo.Active = set is not null;
        if (set is not null) ShowSet(set);
    }

    void ShowSet(CostumeBookSet set)
    {
        int[] pieces = [.. set.Parts];
        for (int i = 0; i < m_SetPieces.Length; i++)
        {
            m_SetPieces[i].Object.Active = i < pieces.Length;
            if (i < pieces.Length) m_SetPieces[i].Init(Items.GetItem(pieces[i]).path, Inventory.IsExistItemToScriptIdx(pieces[i]));
        }
        m_TextSetItemName.text = set.GetOwnedText();
        UIUtil.ShowItemIcon(set.reward_type, set.reward_id, m_ImageSetRewardIcon);
        m_TextSetRewardCount.text = CUtil.GetMoneyCommaString(set.reward_count);
    }
}
