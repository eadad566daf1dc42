namespace Plumefrolic;

/// <summary>A banner in the notice of closed servers.</summary>
public sealed class UIPopupCheckNoticeSlot : Component
{
    public Image imgBanner;

    string strActionURL = "";

    /// <summary>A picture without writing in it serves every language.</summary>
    public void SetUISlot(InspectionManager.ActionInfo action)
    {
        strActionURL = action.linkUrl;
        string picture = PathData.SERVER_CHECKING_PATH + action.imgPath;
        imgBanner.Sprite = ResourceLoader.Load<Sprite>($"{picture}_{Options.GetLocalCode()}")
            ?? ResourceLoader.Load<Sprite>(picture);
        Object.Active = imgBanner.Sprite is not null;
    }

    public void OnClickActionURL() => NativePlugin.OpenURL(strActionURL);
}
