namespace Plumefrolic;

/// <summary>The badges that tell of new clothes, and of prizes in the book of them.</summary>
static class CostumeAlarms
{
    public static void Refresh(eCHAR_TYPE shown)
    {
        CCostumeData costumes = CCostumeData.Instance;
        TickerModel.Instance.SetNode("Costume_Book", costumes.IsReadyReward(shown));
        TickerModel.Instance.SetNode("Costume_Book_RewardAll", costumes.IsReadyCostumeBookReward(shown));
        HashSet<eCHAR_TYPE> news = [.. Bag.NewCostumeList.Where(static item => item.IsCharacterCostume()).Select(static item => item.characterlimit)];
        TickerModel.Instance.SetNode("Costume_New_Checker", Golfers.GetAllHaveCharacter().Keys
            .Any(other => other != shown && (news.Contains(other) || costumes.IsReadyReward(other))));
    }

    /// <summary>All of the golfer's clothes have been seen.</summary>
    public static void ClearNewMarks(eCHAR_TYPE golfer) => ClearNewMarks(item => item.IsCharacterCostume() && item.characterlimit == golfer);

    /// <summary>All of the caddie's clothes have been seen.</summary>
    public static void ClearNewMarks(eCADDIE_TYPE caddie) => ClearNewMarks(item => item.IsCostume() && item.caddielimit == caddie);

    static void ClearNewMarks(Func<ItemData, bool> isSeen)
    {
        foreach (ServerItemData item in Bag.GetHaveItemDic().Values)
            if (item.is_new && isSeen(item.itemInfo)) Bag.RemoveNewMarkItem(item.server_idx);
    }
}
