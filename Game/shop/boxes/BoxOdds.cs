namespace Plumefrolic;

/// <summary>The chances of a box, one touch away wherever a box is sold.</summary>
static class BoxOdds
{
    /// <summary>Each rank with its share, and how many things divide it.</summary>
    public static void ShowOdds(this UIWindowManager windows, int boxId) => windows.ShowMessagePopup(string.Join('\n', CLuckyBag.Instance.GetChances(boxId)
        .GroupBy(static chance => ItemManager.Instance.Find(chance.Content.m_rewardItemID)?.rank ?? eITEM_RANK.NONE).OrderByDescending(static same => same.Key)
        .Select(static same => CTextData.GetTextFormat("BOX_CHANCE_OF", CTextData.GetText($"RANK_{(int)same.Key}"), same.Sum(static chance => chance.Percent), same.Count()))));

    /// <summary>The best things that a box may hold.</summary>
    public static List<ItemData> GetBest(int boxId, int count) => [.. CLuckyBag.Instance.GetChances(boxId).Select(static chance => ItemManager.Instance.Find(chance.Content.m_rewardItemID))
        .OfType<ItemData>().Distinct().OrderByDescending(static item => item.rank).ThenBy(static item => item.table_idx).Take(count)];
}
