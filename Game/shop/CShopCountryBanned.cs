namespace Plumefrolic;

/// <summary>A shelf that isn't shown in some countries: not every law lets boxes of luck be sold.</summary>
public sealed class CShopCountryBanned
{
    const string Everywhere = "ALL";

    [ExcelKey("CATEGORY_1")] public eSHOP_CATEGORY m_itemCategory;
    [ExcelKey("CATEGORY_2")] public eITEM_TAB m_itemTab;

    /// <summary>The countries, as "KR, JP"; "ALL" for every one.</summary>
    [ExcelKey("CLOSE")] public string stringBannedCountryCode = "";

    /// <summary>The player is in one of them.</summary>
    public bool IsBanned => stringBannedCountryCode.Split([',', '|', ' '], StringSplitOptions.RemoveEmptyEntries) is var countries
        && (countries.Contains(Everywhere) || countries.Contains(LoginData.GetCountryCode(), StringComparer.OrdinalIgnoreCase));
}
