namespace Plumefrolic;

/// <summary>A banner in the notice of closed servers.</summary>
public sealed class UIPopupCheckNoticeSlot : Component
{
    public Image imgBanner;

    string strActionURL = "";

    /// <summary>The banner's image in the player's language; by default the one without text, for all languages.</summary>
    public static Sprite? LoadBanner(InspectionManager.ActionInfo action) =>
        ResourceLoader.Load<Sprite>($"{PathData.SERVER_CHECKING_PATH}{action.imgPath}_{Options.GetLocalCode()}")
            ?? ResourceLoader.Load<Sprite>(PathData.SERVER_CHECKING_PATH + action.imgPath);

    public void SetUISlot(InspectionManager.ActionInfo action) => (strActionURL, imgBanner.Sprite) = (action.linkUrl, LoadBanner(action));

    public void OnClickActionURL() => NativePlugin.OpenURL(strActionURL);
}
