namespace Plumefrolic;

/// <summary>The prize for a place or a distance.</summary>
public sealed class UISingleRoundPrize : Component
{
    public Q4Text m_Place;
    public Q4Text m_Points;
    public SceneObject m_Own;

    public void SetUI(string place, string points, bool isOwn)
    {
        Object.Active = true;
        (m_Place.text, m_Points.text, m_Own.Active) = (place, points, isOwn);
    }
}
