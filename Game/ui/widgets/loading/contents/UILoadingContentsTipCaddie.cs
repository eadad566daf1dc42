namespace Plumefrolic;

/// <summary>Introduces a caddie.</summary>
public sealed class UILoadingContentsTipCaddie : UILoadingContentsTipBase
{
    public CaddieCard m_Card;

    public override void Init(LoadingTipPrefab prefabData)
    {
        if (CCaddieData.Instance.GetCaddie(prefabData.caddietype) is { } caddie) m_Card.Show(caddie);
    }
}
