namespace Plumefrolic;

/// <content>The departments and shelves that are hidden, in a country or temporarily.</content>
public sealed partial class CCashShop
{
    readonly List<CShopCountryBanned> bans = BinaryParser.StartLoadData<CShopCountryBanned>("COUNTRY_TAP_OPEN_TABLE_data");

    public bool IsBannedCountry(eITEM_TAB shelf) => bans.Exists(ban => ban.m_itemTab == shelf && ban.IsBanned);

    /// <summary>A department is closed if all of its shelves in the table are closed.</summary>
    public bool IsBannedCountryMainTab(GACHA_MENU_PANEL department) => GetCategory(department) is var category
        && bans.FindAll(ban => ban.m_itemCategory == category) is { Count: > 0 } categoryBans
        && categoryBans.TrueForAll(ban => IsBannedCountry(ban.m_itemTab));

    static eSHOP_CATEGORY GetCategory(GACHA_MENU_PANEL department) => department switch
    {
        GACHA_MENU_PANEL.CLASH_BOX => eSHOP_CATEGORY.BOX,
        GACHA_MENU_PANEL.PACKAGE => eSHOP_CATEGORY.PACKAGE,
        GACHA_MENU_PANEL.MONEY => eSHOP_CATEGORY.PRODUCT,
        GACHA_MENU_PANEL.MILEAGE => eSHOP_CATEGORY.MILEAGE,
        GACHA_MENU_PANEL.ONEDAY => eSHOP_CATEGORY.DAILY,
        GACHA_MENU_PANEL.SPENDBUFF => eSHOP_CATEGORY.ETC,
        GACHA_MENU_PANEL.EVENT => eSHOP_CATEGORY.SPECIAL_SHOP,
        _ => eSHOP_CATEGORY.NONE,
    };

    /// <summary>The shelves of the market, which is only open at times.</summary>
    public static IReadOnlyList<eITEM_TAB> SpecialShelves { get; } =
        [eITEM_TAB.SPECIAL_SHOP_1, eITEM_TAB.SPECIAL_SHOP_2, eITEM_TAB.SPECIAL_SHOP_3];

    public bool CheckSpecialShopTabOpen() =>
        SpecialShelves.Any(shelf => GetShopItems(shelf).Any(offer => CheckDate(offer) && GetRemainingPurchases(offer) > 0));

    public void AddBannedCountry(CShopCountryBanned ban) => bans.Add(ban);
}
