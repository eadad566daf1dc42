namespace Plumefrolic;

/// <summary>How likely a piece of one rank is.</summary>
public sealed class CostumeChanceRow : Component
{
    public SceneObject[] m_Stars;
    public Q4Text m_Rate;

    public void Show(int rank, float rate)
    {
        Object.Active = rate > 0f;
        UIUtil.ShowFirst(m_Stars, rank);
        m_Rate.text = $"{rate:0.#}%";
    }
}
