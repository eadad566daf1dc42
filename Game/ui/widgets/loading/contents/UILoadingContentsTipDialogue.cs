namespace Plumefrolic;

/// <summary>Shows the character who gives the tip, and possibly a listener.</summary>
public sealed class UILoadingContentsTipDialogue : UILoadingContentsTipBase
{
    public Image m_charLeftImage;
    public Image m_charRightImage;

    public override void Init(LoadingTipPrefab prefabData)
    {
        Show(m_charLeftImage, prefabData.images.ElementAtOrDefault(0));
        Show(m_charRightImage, prefabData.images.ElementAtOrDefault(1));
    }

    /// <param name="name">The picture of a face, such as "D01_SMILE".</param>
    static void Show(Image image, string? name)
    {
        image.Object.Active = !string.IsNullOrEmpty(name);
        if (image.Object.Active) UIUtil.ChangeSprite($"{PathData.UI_PATH}TALK/{name!.Split('_')[0]}/{name}", image);
    }
}
