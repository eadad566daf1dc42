namespace Plumefrolic;

/// <summary>One banner of the lobby.</summary>
public sealed class UIInfiniteBannerItem : Component
{
    public Image image;

    /// <summary>Pictures that come with the game have their words beside them, so that they can be translated.</summary>
    public Q4Text m_Title;
    public Q4Text m_Desc;

    BannerData banner;

    public void Init(BannerData data)
    {
        banner = data;
        image.Sprite = data.image;
        string title = "BANNER_" + data.imagePath;
        bool hasWords = CTextData.HasTextKey(title);
        m_Title.TextKey = hasWords ? title : "";
        m_Desc.TextKey = hasWords ? title + "_DESC" : "";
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
