namespace Plumefrolic;

/// <summary>An item that a box may contain.</summary>
public sealed record BoxChance(eITEM_TYPE Type, int Id, int Count, float Percent)
{
    public ItemData? Item { get; } = Items.Find(Id);

    public eITEM_RANK Rank => Item?.rank ?? eITEM_RANK.NONE;
}

/// <summary>The odds of a box, available wherever a box is sold.</summary>
static class BoxOdds
{
    public static UIPopupBase? ShowOdds(this UIWindowManager windows, int boxId) =>
        windows.ShowOdds(CUtil.GetItemName(eITEM_TYPE.LUCKYBOX, boxId), GetChances(boxId));

    public static UIPopupBase? ShowOdds(this UIWindowManager windows, string title, IReadOnlyList<BoxChance> chances) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UI_ChancesPopup),
            new Metadata { { "title", title }, { "chances", chances } });

    /// <summary>The best items first, and among equally good ones those that are clearly more likely.</summary>
    static List<BoxChance> GetChances(int boxId) => [.. CLuckyBag.Instance.GetChances(boxId)
        .Select(static chance =>
            new BoxChance(chance.Content.m_rewardType, chance.Content.m_rewardItemID, (int)chance.Content.m_itemCount, chance.Percent))
        .OrderByDescending(static chance => chance.Rank).ThenByDescending(static chance => MathF.Round(chance.Percent, 1))
        .ThenBy(static chance => chance.Id)];

    /// <summary>The best items that a box may contain.</summary>
    public static List<ItemData> GetBestItems(int boxId, int count) =>
        [.. GetChances(boxId).Select(static chance => chance.Item).OfType<ItemData>().Distinct().Take(count)];

    /// <summary>The odds of a season's box, in which all items of a rank are equally likely.</summary>
    public static List<BoxChance> GetChances(CShopRotationGearBoxTable box, sGAME_ANS_ROTATION_GEAR_BOX_DATA season) =>
        [.. GetEqualChances(season.legendaryGearIDs, box.rate_5), .. GetEqualChances(season.epicGearIDs, box.rate_4)];

    static IEnumerable<BoxChance> GetEqualChances(int[] gears, float percent) => percent > 0f
        ? gears.Where(static id => id > 0)
            .Select(id => new BoxChance(eITEM_TYPE.GEAR, id, 1, percent / gears.Count(static other => other > 0))) : [];
}
