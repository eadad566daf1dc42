namespace Plumefrolic;

/// <summary>Keeps its rectangle as large as another one, and a little more.</summary>
public sealed class Q4TargetSizeFitter : Component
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

    protected override void OnLateFrame()
    {
        if (m_Target is not { Destroyed: false } target) return;
        Rect.Resize(
            m_HorizontalFit == FitMode.PreferredSize ? target.Size.X + m_HorizontalFitOffset : Rect.Size.X,
            m_VerticalFit == FitMode.PreferredSize ? target.Size.Y + m_VerticalFitOffset : Rect.Size.Y);
    }
}
