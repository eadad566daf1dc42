namespace Plumefrolic;

/// <summary>Shows a photo of a member of the golf club.</summary>
public sealed class UILoadingContentsTipMember : UILoadingContentsTipBase
{
    public Image m_image;

    public override void Init(LoadingTipPrefab prefabData) => UIUtil.ShowPicture(prefabData.images[0], m_image);
}
