using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>The lobby's banners.</summary>
public sealed class BannerManager : Singleton<BannerManager>
{
    /// <summary>By language.</summary>
    static readonly string[] LanguagePostfixes = ["_KO", "_EN", "_FR", "_DE", "_ZH-HANS", "_ZH-HANT", "_JA", "_TH", "_ES", "_IT", "_ID"];

    /// <summary>The targets that apply to this player. Banners for them are shown even if they aren't for everybody.</summary>
    readonly List<int> m_personalBannerList = [];

    /// <summary>By position, from 1.</summary>
    public SortedDictionary<int, BannerData> BannerDic { get; } = [];

    /// <summary>Replaces all banners. Pictures that aren't part of the game are downloaded.</summary>
    public void SetBanners(IEnumerable<PromotionBannerInfo> infos)
    {
        BannerDic.Clear();
        foreach (PromotionBannerInfo info in infos)
        {
            BannerData banner = info.ToBannerData();
            BannerDic.Add(BannerDic.Count + 1, banner);
            banner.image = FindImage(banner);
            if (banner.image is null)
                Vexa.Instance?.StartRoutine(CUtil.GetSpriteFromURL(banner.imagePath, picture => banner.image = picture));
        }
    }

    /// <summary>The suffix of pictures with text in the game's language.</summary>
    static string GlobalPostfix() => (int)Options.Language < LanguagePostfixes.Length ? LanguagePostfixes[(int)Options.Language] : "_EN";

    /// <summary>The picture that is part of the game; null if there is none. Pictures with text have a version for each language.</summary>
    public static Sprite? FindImage(BannerData banner)
    {
        string path = PathData.IMAGE_LOBBY_BANNER_PATH + banner.imagePath;
        return ResourceLoader.Load<Sprite>(path + GlobalPostfix()) ?? ResourceLoader.Load<Sprite>(path + "_EN")
            ?? ResourceLoader.Load<Sprite>(path);
    }

    /// <summary>The current banners, including all open fairs. A banner for a menu that doesn't exist is left out.</summary>
    public List<BannerData> GetVisibleBanners()
    {
        DateTime now = ServerClock.GetCurrentTime();
        return [.. BannerDic.Values.Concat(Fairs.GetVisibleFairs().Select(CreateFairBanner))
            .Where(banner => (banner.activeEvent || m_personalBannerList.Contains(banner.targetId))
                && banner.startDayTime <= now && now < banner.endDayTime && banner.image is not null
                && (banner.bannerType != eBANNER_TYPE.MENU || UIWindowManager.HasMenu(banner.Menu)))];
    }

    static BannerData CreateFairBanner(EventModeScheduleTable fair) => new()
    {
        activeEvent = true, endDayTime = DateTime.MaxValue, bannerType = eBANNER_TYPE.MENU, url = $"{Fairs.GetMenuMode(fair.group_id)}",
        title = fair.title, desc = fair.desc,
        image = ResourceLoader.Load<Sprite>(PathData.IMAGE_LOBBY_BANNER_PATH + fair.banner_img),
    };

    public void SetPersonalBanners(JsonArray? targetIds)
    {
        m_personalBannerList.Clear();
        foreach (JsonNode? entry in targetIds ?? [])
            if (entry is JsonValue value && value.TryGetValue(out int targetId) && !m_personalBannerList.Contains(targetId))
                m_personalBannerList.Add(targetId);
    }
}
