namespace Plumefrolic;

/// <summary>Keeps its rectangle a little larger than another one.</summary>
public sealed class Q4TargetSizeFitter : LayoutBase
{
    [Optional] public UIRect? m_Target;
    public FitMode m_HorizontalFit;
    public FitMode m_VerticalFit;
    public float m_HorizontalFitOffset;
    public float m_VerticalFitOffset;

    public enum FitMode
    {
        Unconstrained,
        PreferredSize,
    }

    protected override int ComputeFingerprint() =>
        HashCode.Combine(m_Target is { Destroyed: false } target ? target.Size : default, Rect.Size,
        m_HorizontalFit, m_VerticalFit, m_HorizontalFitOffset, m_VerticalFitOffset);

    protected override void Arrange()
    {
        if (m_Target is not { Destroyed: false } target) return;
        Rect.Resize(
            m_HorizontalFit == FitMode.PreferredSize ? target.Size.X + m_HorizontalFitOffset : Rect.Size.X,
            m_VerticalFit == FitMode.PreferredSize ? target.Size.Y + m_VerticalFitOffset : Rect.Size.Y);
    }
}
