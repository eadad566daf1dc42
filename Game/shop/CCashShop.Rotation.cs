using System.Globalization;

namespace Plumefrolic;

/// <content>The boxes whose contents change each season, and what is new in the shop.</content>
public sealed partial class CCashShop
{
    const string LastLookKeySuffix = "RotationGearBoxCheckTime";

    /// <summary>The legendary box and, if there is one, the lucky one.</summary>
    public IReadOnlyList<CShopRotationGearBoxTable> RotationGearBoxes { get; } =
        BinaryParser.StartLoadData<CShopRotationGearBoxTable>("SHOP_ROTATION_GEAR_BOX_TABLE_data");

    /// <summary>The server's data about the season; null until it has arrived.</summary>
    public sGAME_ANS_ROTATION_GEAR_BOX_DATA? RotationSeason
    {
        get;
        private set
        {
            field = value;
            Changes.Mark();
        }
    }

    DateTime requestedSeasonStart;

    /// <summary>Requests the contents of the season's boxes, unless they are known.</summary>
    public void RequestRotationGearBox()
    {
        if (RotationGearBoxes is not [var box, ..] || box.SeasonAt(ServerClock.SafeServerTime).Start is var start
            && (start > ServerClock.SafeServerTime || start == requestedSeasonStart && RotationSeason is not null)) return;
        (requestedSeasonStart, RotationSeason) = (start, null);
        Network.GAME_REQ_ROTATION_GEAR_BOX_DATA();
    }

    public void SetRotationGearBoxData(sGAME_ANS_ROTATION_GEAR_BOX_DATA season) => RotationSeason = season;

    /// <summary>Forgets the season's data, so that the next visit requests it again.</summary>
    public void ForgetRotationGearBox() => RotationSeason = null;

    static string SeasonLookKey => Login.teamName + LastLookKeySuffix;

    /// <summary>Remembers that the player has looked at the season's boxes.</summary>
    public static void SaveSeasonLook() => Settings.Current.Set(SeasonLookKey, Now.ToString("s", CultureInfo.InvariantCulture));

    bool IsSeasonNew => !IsBannedCountry(eITEM_TAB.BOX_ROTATIONGEARBOX) && RotationGearBoxes is [var box, ..]
        && box.SeasonAt(Now).Start is var start && start <= Now
        && !(DateTime.TryParse(Settings.Current.GetString(SeasonLookKey), CultureInfo.InvariantCulture, out DateTime lastLook)
            && lastLook >= start
            && lastLook <= Now.AddDays(1)); // a later time comes from a wrong clock

    /// <summary>Whether today's free box is available.</summary>
    bool HasFreeBox => !IsBannedCountry(eITEM_TAB.BOX_GOLD) && GetItemsByShopType(eITEM_TAB.BOX_GOLD, eSHOP_CATEGORY.BOX_FREE)
        .Exists(offer => GetRemainingPurchases(offer) > 0);

    /// <summary>The conditions for the badges that lead to the shop's goods.</summary>
    public static IEnumerable<(string Key, Func<bool> HasNews)> NewsChecks =>
    [
        ("Shop_GearBox_Gold", static () => Instance.HasFreeBox), ("Shop_GearBox_RotationGearBox", static () => Instance.IsSeasonNew),
        ("Shop_OneDay", static () => CStoreShop.Instance.IsOneDayTickerOn()),
    ];
}
