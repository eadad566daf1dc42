using System.Globalization;
using System.Text.Json;

namespace Q4;

/// <summary>Converts the publisher's banners to those of the lobby.</summary>
public static class BannerExtensions
{
    /// <summary>A banner whose link leads nowhere only shows its picture.</summary>
    public static BannerData ToBannerData(this PromotionBannerInfo info)
    {
        (eBANNER_TYPE type, string url) = info.typeLink switch
        {
            "interwork" when info.interworkData.Length > 0 => ParseGameLink(info),
            "notice" => (eBANNER_TYPE.VEXA, ""),
            "market" => (eBANNER_TYPE.VEXA, info.linkUrl),
            _ => (eBANNER_TYPE.NONE, ""),
        };
        return new BannerData
        {
            campaignId = type == eBANNER_TYPE.VEXA ? info.pid : 0,
            activeEvent = true,
            bannerType = type,
            url = url,
            imagePath = info.imageUrl,
            title = "BANNER_" + info.imageUrl,
            desc = $"BANNER_{info.imageUrl}_DESC",
            startDayTime = ParseTime(info.displayStartDate),
            endDayTime = ParseTime(info.displayEndDate),
        };
    }

    static DateTime ParseTime(string text) => DateTime.TryParse(text, CultureInfo.InvariantCulture, out DateTime time) ? time : default;

    static (eBANNER_TYPE, string) ParseGameLink(PromotionBannerInfo info)
    {
        string[] parts = GetApiPath(info.interworkData).Split('/');
        if (parts.Length < 2) return (eBANNER_TYPE.NONE, info.linkUrl);
        string target = parts.ElementAtOrDefault(2) ?? "", tab = parts.ElementAtOrDefault(3) ?? "";
        return Enum.TryParse(parts[1], ignoreCase: true, out eBANNER_TYPE type) ? type switch
        {
            eBANNER_TYPE.NEWS => (type, ""),
            eBANNER_TYPE.POPUP => (type, target.Length > 0 ? target : info.linkUrl),
            eBANNER_TYPE.MENU => (type, (tab.Length > 0 && target.Length > 0 ? $"{target},{tab}" : target).ToUpperInvariant()),
            _ => (eBANNER_TYPE.NONE, ""),
        } : (eBANNER_TYPE.NONE, "");
    }

    static string GetApiPath(string interwork)
    {
        try
        {
            using JsonDocument link = JsonDocument.Parse(interwork.Replace("\\", ""));
            return link.RootElement.ValueKind == JsonValueKind.Object && link.RootElement.TryGetProperty("api", out JsonElement api)
                ? $"{api}" : "";
        }
        catch (JsonException)
        {
            return "";
        }
    }
}
