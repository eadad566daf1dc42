namespace Plumefrolic;

/// <summary>Shows a photo of somebody from the club.</summary>
public sealed class UILoadingContentsTipMember : UILoadingContentsTipBase
{
    public Image m_image;

    public override void Init(LoadingTipPrefab prefabData) => UIUtil.ShowPicture(prefabData.images[0], m_image);
}
