namespace Plumefrolic;

/// <summary>One of the golfers who tee off for the player.</summary>
public sealed class UICompetitionGolfer : Component
{
    public Image m_Face;

    public void SetUI(eCHAR_TYPE type) => UIUtil.ShowGolferIcon(type, m_Face);
}
