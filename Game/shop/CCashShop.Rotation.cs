using System.Globalization;

namespace Plumefrolic;

/// <content>The boxes that hold something else every season, and what is new in the shop.</content>
public sealed partial class CCashShop
{
    const string LookedAt = "RotationGearBoxCheckTime";

    /// <summary>The box of legends, and the one with some luck.</summary>
    public IReadOnlyList<CShopRotationGearBoxTable> RotationGearBoxes { get; } =
        BinaryParser.StartLoadData<CShopRotationGearBoxTable>("SHOP_ROTATION_GEAR_BOX_TABLE_data");

    /// <summary>What the server says of the season; null until it has said it.</summary>
    public sGAME_ANS_ROTATION_GEAR_BOX_DATA? RotationSeason
    {
        get;
        private set
        {
            field = value;
            Changes.Mark();
        }
    }

    DateTime askedSeason;

    /// <summary>Asks what is in the season's boxes, until the server has said it.</summary>
    public void RequestRotationGearBox()
    {
        if (RotationGearBoxes is not [var box, ..] || box.SeasonAt(ServerClock.CertainTime).Start is var start
            && (start > ServerClock.CertainTime || start == askedSeason && RotationSeason is not null)) return;
        (askedSeason, RotationSeason) = (start, null);
        Network.GAME_REQ_ROTATION_GEAR_BOX_DATA();
    }

    public void SetRotationGearBoxData(sGAME_ANS_ROTATION_GEAR_BOX_DATA season) => RotationSeason = season;

    /// <summary>The next look asks again.</summary>
    public void ForgetRotationGearBox() => RotationSeason = null;

    static string SeasonLookKey => Login.teamName + LookedAt;

    /// <summary>The player is looking at the boxes of the season.</summary>
    public static void SaveSeasonLook() => Settings.Current.Set(SeasonLookKey, Now.ToString("s", CultureInfo.InvariantCulture));

    bool IsSeasonNew => !IsBannedCountry(eITEM_TAB.BOX_ROTATIONGEARBOX) && RotationGearBoxes is [var box, ..]
        && box.SeasonAt(Now).Start is var start && start <= Now
        && !(DateTime.TryParse(Settings.Current.GetString(SeasonLookKey), CultureInfo.InvariantCulture, out DateTime last) && last >= start
            && last <= Now.AddDays(1)); // or it was seen by a clock that was wrong

    /// <summary>A box a day is free.</summary>
    bool HasFreeBox => !IsBannedCountry(eITEM_TAB.BOX_GOLD) && GetItemsByShopType(eITEM_TAB.BOX_GOLD, eSHOP_CATEGORY.BOX_FREE)
        .Exists(offer => GetLeft(offer) > 0);

    /// <summary>What the badges on the way to the shop's goods ask.</summary>
    public static IEnumerable<(string Key, Func<bool> IsNew)> Questions =>
    [
        ("Shop_GearBox_Gold", static () => Instance.HasFreeBox), ("Shop_GearBox_RotationGearBox", static () => Instance.IsSeasonNew),
        ("Shop_OneDay", static () => CStoreShop.Instance.IsOneDayTickerOn()),
    ];
}
