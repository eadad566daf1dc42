using System.Globalization;

namespace Plumefrolic;

/// <content>The boxes that hold something else every season.</content>
public sealed partial class CCashShop
{
    const string LookedAt = "RotationGearBoxCheckTime";

    /// <summary>The box of legends, and the one with some luck.</summary>
    public IReadOnlyList<CShopRotationGearBoxTable> RotationGearBoxes { get; } =
        BinaryParser.StartLoadData<CShopRotationGearBoxTable>("SHOP_ROTATION_GEAR_BOX_TABLE_data");

    /// <summary>What the server says of the season; null until it has said it.</summary>
    public sGAME_ANS_ROTATION_GEAR_BOX_DATA? RotationSeason { get; private set; }

    DateTime askedSeason;

    /// <summary>Asks once a season what is in the boxes.</summary>
    public void RequestRotationGearBox()
    {
        if (RotationGearBoxes is not [var box, ..] || box.SeasonAt(Now).Start is var start && (start > Now || start == askedSeason)) return;
        (askedSeason, RotationSeason) = (start, null);
        CNetwork.Instance.GAME_REQ_ROTATION_GEAR_BOX_DATA();
    }

    public void SetRotationGearBoxData(sGAME_ANS_ROTATION_GEAR_BOX_DATA season) => RotationSeason = season;

    /// <summary>The next look asks again.</summary>
    public void ResetRotationGearBox() => (askedSeason, RotationSeason) = (DateTime.MinValue, null);

    /// <param name="check">The player is looking at the boxes.</param>
    public void CheckRotationGearBoxTicker(bool check)
    {
        if (RotationGearBoxes is not [var box, ..]) return;
        string key = LoginData.Instance.teamName + LookedAt;
        if (check) Settings.Current.Set(key, Now.ToString("s", CultureInfo.InvariantCulture));
        bool seen = DateTime.TryParse(Settings.Current.GetString(key), CultureInfo.InvariantCulture, out DateTime last) && last >= box.SeasonAt(Now).Start;
        TickerModel.Instance.SetNode("Shop_GearBox_RotationGearBox", !seen && box.SeasonAt(Now).Start <= Now);
    }

    /// <summary>A box a day is free.</summary>
    public void CheckFirstGoldBoxTicker() =>
        TickerModel.Instance.SetNode("Shop_GearBox_Gold", GetItemsByShopType(eITEM_TAB.BOX_GOLD, eSHOP_CATEGORY.BOX_FREE).Exists(offer => GetLeft(offer) > 0));
}
