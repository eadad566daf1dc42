namespace Plumefrolic;

/// <summary>Introduces a golfer.</summary>
public sealed class UILoadingContentsTipCharacter : UILoadingContentsTipBase
{
    public GolferCard m_Card;
    public Image m_charImage;

    public override void Init(LoadingTipPrefab prefabData)
    {
        m_Card.Show(prefabData.chartype);
        UIUtil.ChangeSprite("Icons/", $"figure-{prefabData.chartype}", m_charImage);
    }
}
