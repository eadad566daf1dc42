namespace Plumefrolic;

/// <summary>The ranks and kinds that are selected for sale. Saved on the device for each player.</summary>
public sealed record GearSellFilter(bool[] isRank, bool[] isType)
{
    const string GEAR_SELL_RANK_KEY = "GEAR_SELL_RANK";
    const string GEAR_SELL_TYPE_KEY = "GEAR_SELL_TYPE";

    /// <summary>Higher ranks can't be selected as a group.</summary>
    public const int RankCount = 4;

    public const int GearTypeCount = (int)ITEM_TYPE.GOLF_BALL;

    static string GetPlayerKey(string key) => $"{key}{Login.playerID}";

    public static GearSellFilter Load() => new(Read(GEAR_SELL_RANK_KEY, RankCount), Read(GEAR_SELL_TYPE_KEY, GearTypeCount));

    /// <summary>By default, only the first rank and the first kind are selected.</summary>
    static bool[] Read(string key, int count)
    {
        string savedText = Settings.Current.GetString(GetPlayerKey(key));
        if (savedText == "") return [.. Enumerable.Range(0, count).Select(static i => i == 0)];
        bool[] flags = [.. savedText.Split(':').Select(static part => part == bool.TrueString)];
        return flags.Length == count ? flags : new bool[count];
    }

    public void Save()
    {
        Settings.Current.Set(GetPlayerKey(GEAR_SELL_RANK_KEY), string.Join(':', isRank));
        Settings.Current.Set(GetPlayerKey(GEAR_SELL_TYPE_KEY), string.Join(':', isType));
    }

    /// <summary>Whether the filter selects an item. Improved or fitted gear is never selected.</summary>
    public bool Matches(ServerItemData item) => item.rank is >= 1 and <= RankCount && isRank[item.rank - 1]
        && isType[GetGearType(item) - ITEM_TYPE.WOOD]
        && (item.itemInfo.IsSkillCard() || item is { enchant_count: 0, fitting_count: 0 });

    /// <summary>For a card, the kind of gear that it fits.</summary>
    static ITEM_TYPE GetGearType(ServerItemData item) => item.itemInfo.IsSkillCard()
        ? Items.GetSkillCardData(item.table_idx)!.type : item.itemInfo.type;
}
