namespace Plumefrolic;

/// <summary>Something that a box may hold.</summary>
public sealed record BoxChance(CLuckeyBagData Content, float Percent)
{
    public ItemData? Item { get; } = ItemManager.Instance.Find(Content.m_rewardItemID);

    public eITEM_RANK Rank => Item?.rank ?? eITEM_RANK.NONE;
}

/// <summary>The chances of a box, one touch away wherever a box is sold.</summary>
static class BoxOdds
{
    public static UIPopupBase? ShowOdds(this UIWindowManager windows, int boxId) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_Popup_Chances_Item", new Metadata { { "box", boxId } });

    /// <summary>The best first; of those, what comes clearly more often.</summary>
    public static List<BoxChance> GetChances(int boxId) => [.. CLuckyBag.Instance.GetChances(boxId).Select(static chance => new BoxChance(chance.Content, chance.Percent))
        .OrderByDescending(static chance => chance.Rank).ThenByDescending(static chance => MathF.Round(chance.Percent, 1)).ThenBy(static chance => chance.Content.m_rewardItemID)];

    /// <summary>The best things that a box may hold.</summary>
    public static List<ItemData> GetBest(int boxId, int count) => [.. GetChances(boxId).Select(static chance => chance.Item).OfType<ItemData>().Distinct().Take(count)];
}
