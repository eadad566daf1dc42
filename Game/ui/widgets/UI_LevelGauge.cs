using System.Numerics;

namespace Plumefrolic;

/// <summary>A gauge with a margin, which fills in width.</summary>
public sealed class UI_LevelGauge : Component
{
    public UIRect m_GaugeBg;

    /// <summary>Its width shows the value.</summary>
    public UIRect m_GaugeMaskImg;
    public float m_SideSpace = 5f;

    float FullWidth => m_GaugeBg.Size.X - 2f * m_SideSpace;

    protected override void OnCreated()
    {
        m_GaugeMaskImg.AnchorMin = m_GaugeMaskImg.AnchorMax = m_GaugeMaskImg.Pivot = new Vector2(0f, 0.5f);
        m_GaugeMaskImg.AnchoredPosition = new Vector2(m_SideSpace, 0f);
    }

    public void SetGaugePercentage(float percentage) =>
        m_GaugeMaskImg.Resize(m_GaugeMaskImg.Size with { X = FullWidth * Math.Clamp(percentage, 0f, 1f) });
}
