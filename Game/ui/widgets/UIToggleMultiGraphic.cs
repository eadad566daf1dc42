namespace Plumefrolic;

/// <summary>Fades the colours of a toggle when it switches. Without a transition, they change at once.</summary>
public sealed class UIToggleMultiGraphic : Component
{
    const float FadeTime = 0.1f;

    public MultiGraphicMode m_Mode;
    public Color m_OnColor = Color.White;
    public Color m_OffColor = Color.White;

    /// <summary>Texts always change at once.</summary>
    public Text[] m_Text;

    public Graphic[] m_Graphics;

    Toggle m_Toggle = null!;

    /// <summary>The progress of the fade, from 0 (off) to 1 (on).</summary>
    float fadeProgress;

    public enum MultiGraphicMode
    {
        /// <summary>The graphics are only visible while the toggle is on.</summary>
        TextColor_ImgAlpha,

        /// <summary>The graphics have the same colours as the texts.</summary>
        All_Color_Change,
    }

    protected override void OnCreated()
    {
        m_Toggle = Object.Get<Toggle>()!;
        m_Toggle.AppearanceUpdated += OnToggle;
    }

    protected override void OnEnabled()
    {
        OnToggle(m_Toggle.IsOn);
        Show(m_Toggle.IsOn ? 1f : 0f);
    }

    void OnToggle(bool isOn)
    {
        foreach (Text text in m_Text) text.Color = isOn ? m_OnColor : m_OffColor;
        if (m_Toggle.Transition == Transition.None) Show(isOn ? 1f : 0f);
    }

    protected override void OnFrame()
    {
        float target = m_Toggle.IsOn ? 1f : 0f;
        if (fadeProgress != target)
            Show(Math.Clamp(fadeProgress + MathF.CopySign(Clock.RealDelta / FadeTime, target - fadeProgress), 0f, 1f));
    }

    void Show(float fraction)
    {
        fadeProgress = fraction;
        foreach (Graphic graphic in m_Graphics)
            graphic.Color = m_Mode == MultiGraphicMode.All_Color_Change ? Color.Lerp(m_OffColor, m_OnColor, fraction)
                : graphic.Color.WithAlpha(fraction);
    }
}
