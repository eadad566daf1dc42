namespace Plumefrolic;

/// <summary>Something that a box may hold.</summary>
public sealed record BoxChance(eITEM_TYPE Type, int Id, int Count, float Percent)
{
    public ItemData? Item { get; } = Items.Find(Id);

    public eITEM_RANK Rank => Item?.rank ?? eITEM_RANK.NONE;
}

/// <summary>The chances of a box, one touch away wherever a box is sold.</summary>
static class BoxOdds
{
    public static UIPopupBase? ShowOdds(this UIWindowManager windows, int boxId) =>
        windows.ShowOdds(CUtil.GetItemName(eITEM_TYPE.LUCKYBOX, boxId), GetChances(boxId));

    public static UIPopupBase? ShowOdds(this UIWindowManager windows, string title, IReadOnlyList<BoxChance> chances) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UI_ChancesPopup),
            new Metadata { { "title", title }, { "chances", chances } });

    /// <summary>The best first; of those, what comes clearly more often.</summary>
    static List<BoxChance> GetChances(int boxId) => [.. CLuckyBag.Instance.GetChances(boxId)
        .Select(static chance =>
            new BoxChance(chance.Content.m_rewardType, chance.Content.m_rewardItemID, (int)chance.Content.m_itemCount, chance.Percent))
        .OrderByDescending(static chance => chance.Rank).ThenByDescending(static chance => MathF.Round(chance.Percent, 1))
        .ThenBy(static chance => chance.Id)];

    /// <summary>The best things that a box may hold.</summary>
    public static List<ItemData> GetBest(int boxId, int count) =>
        [.. GetChances(boxId).Select(static chance => chance.Item).OfType<ItemData>().Distinct().Take(count)];

    /// <summary>What a box of the season may hold, where one of each rank is as likely as another.</summary>
    public static List<BoxChance> GetChances(CShopRotationGearBoxTable box, sGAME_ANS_ROTATION_GEAR_BOX_DATA season) =>
        [.. Share(season.legendaryGearIDs, box.rate_5), .. Share(season.epicGearIDs, box.rate_4)];

    static IEnumerable<BoxChance> Share(int[] gears, float percent) => percent > 0f
        ? gears.Where(static id => id > 0)
            .Select(id => new BoxChance(eITEM_TYPE.GEAR, id, 1, percent / gears.Count(static other => other > 0))) : [];
}
