using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>The lobby's banners.</summary>
public sealed class BannerManager : Singleton<BannerManager>
{
    /// <summary>By language.</summary>
    static readonly string[] Postfixes = ["_KO", "_EN", "_FR", "_DE", "_ZH-HANS", "_ZH-HANT", "_JA", "_TH", "_ES", "_IT", "_ID"];

    /// <summary>What this player is meant by: such banners show themselves though they aren't for everybody.</summary>
    readonly List<int> m_personalBannerList = [];

    /// <summary>By the numbers under which they came.</summary>
    public SortedDictionary<int, BannerData> BannerDic { get; } = [];

    /// <summary>Takes the place of all that were known. Pictures that don't come with the game are fetched.</summary>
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

    /// <summary>The end of the names of pictures with words in the game's language.</summary>
    static string GlobalPostfix() => (int)Options.Language < Postfixes.Length ? Postfixes[(int)Options.Language] : "_EN";

    /// <summary>The picture that comes with the game; null if there is none. One with words in it has others for other languages.</summary>
    public static Sprite? FindImage(BannerData banner)
    {
        string path = PathData.IMAGE_LOBBY_BANNER_PATH + banner.imagePath;
        return ResourceLoader.Load<Sprite>(path + GlobalPostfix()) ?? ResourceLoader.Load<Sprite>(path + "_EN")
            ?? ResourceLoader.Load<Sprite>(path);
    }

    /// <summary>
    /// What there is to show now, with every fair that isn't over. A banner for a menu that the player can't have stays away.
    /// </summary>
    public List<BannerData> GetShown()
    {
        DateTime now = ServerClock.GetCurrentTime();
        return [.. BannerDic.Values.Concat(Fairs.GetShown().Select(Announce))
            .Where(banner => (banner.activeEvent || m_personalBannerList.Contains(banner.targetId))
            && banner.startDayTime <= now && now < banner.endDayTime && banner.image is not null
            && (banner.bannerType != eBANNER_TYPE.MENU || UIWindowManager.HasMenu(banner.Menu)))];
    }

    static BannerData Announce(EventModeScheduleTable fair) => new()
    {
        activeEvent = true, endDayTime = DateTime.MaxValue, bannerType = eBANNER_TYPE.MENU, url = $"{Fairs.GetMenuMode(fair.group_id)}",
        title = fair.title, desc = fair.desc,
        image = ResourceLoader.Load<Sprite>(PathData.IMAGE_LOBBY_BANNER_PATH + fair.banner_img),
    };

    public void SetPersonalBanners(JsonArray? numbers)
    {
        m_personalBannerList.Clear();
        foreach (JsonNode? entry in numbers ?? [])
            if (entry is JsonValue value && value.TryGetValue(out int number) && !m_personalBannerList.Contains(number))
                m_personalBannerList.Add(number);
    }
}
