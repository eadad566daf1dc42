namespace Plumefrolic;

/// <summary>A shelf that is hidden in some countries, because lucky boxes can't be sold everywhere.</summary>
public sealed class CShopCountryBanned
{
    const string Everywhere = "ALL";

    [ExcelKey("CATEGORY_1")] public eSHOP_CATEGORY m_itemCategory;
    [ExcelKey("CATEGORY_2")] public eITEM_TAB m_itemTab;

    /// <summary>The country codes, such as "KR, JP"; "ALL" for all countries.</summary>
    [ExcelKey("CLOSE")] public string stringBannedCountryCode = "";

    /// <summary>Whether the player is in one of the countries.</summary>
    public bool IsBanned => stringBannedCountryCode.Split([',', '|', ' '], StringSplitOptions.RemoveEmptyEntries) is var countries
        && (countries.Contains(Everywhere) || countries.Contains(LoginData.GetCountryCode(), StringComparer.OrdinalIgnoreCase));
}
