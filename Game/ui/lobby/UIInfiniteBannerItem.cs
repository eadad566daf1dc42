namespace Plumefrolic;

/// <summary>One banner of the lobby.</summary>
public sealed class UIInfiniteBannerItem : Component
{
    public Image image;
    public Q4Text m_Title;
    public Q4Text m_Desc;

    BannerData banner;

    /// <summary>The key under which a viewed banner is saved.</summary>
    public string EventName => $"BANNER_SEEN_{(banner.title != "" ? banner.title : banner.imagePath)}";

    public void Init(BannerData data)
    {
        banner = data;
        image.Sprite = data.image;
        bool hasText = CTextData.HasTextKey(data.title);
        (m_Title.Object.Active, m_Desc.Object.Active) = (hasText, hasText);
        (m_Title.TextKey, m_Desc.TextKey) = hasText ? (data.title, data.desc) : ("", "");
    }

    public void OnClickBanner()
    {
        switch (banner.bannerType)
        {
            case eBANNER_TYPE.MENU:
                UIWindowManager.Instance?.ChangeMenu(banner.Menu, isShortCut: true, shortcutTab: banner.MenuTab);
                break;
            case eBANNER_TYPE.POPUP when Enum.TryParse(banner.url, ignoreCase: true, out ePOPUP_TYPE popup):
                UIWindowManager.Instance?.ShowGlobalMenuPopup(popup);
                break;
            case eBANNER_TYPE.NEWS:
                Vexa.ShowNews();
                break;
            case eBANNER_TYPE.URL:
                NativePlugin.OpenURL(banner.url);
                break;
            case eBANNER_TYPE.VEXA or eBANNER_TYPE.TIME_LINE:
                Vexa.ShowDirectBanner($"{banner.campaignId}");
                break;
        }
    }
}
