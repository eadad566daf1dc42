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
        if (banner.bannerType == eBANNER_TYPE.MENU)
            UIWindowManager.Instance?.ChangeMenu(banner.Menu, isShortCut: true, shortcutTab: banner.MenuTab);
    }
}
