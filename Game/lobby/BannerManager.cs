using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>The lobby's banners.</summary>
public sealed class BannerManager : Singleton<BannerManager>
{
    readonly List<int> m_personalBannerList = [];

    /// <summary>Banners that only this player sees, by their numbers.</summary>
    public IReadOnlyList<int> PersonalBanners => m_personalBannerList;

    public void SetPersonalBanners(JsonArray? numbers)
    {
        m_personalBannerList.Clear();
        foreach (JsonNode? entry in numbers ?? [])
            if (entry is JsonValue value && value.TryGetValue(out int number) && !m_personalBannerList.Contains(number)) m_personalBannerList.Add(number);
    }
}
