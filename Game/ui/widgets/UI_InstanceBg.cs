namespace Plumefrolic;

/// <summary>The caption between two pages of a story.</summary>
public sealed class UI_InstanceBg : UIPopupBase
{
    const float DefaultDuration = 2.5f;
    const float FadeTime = 0.12f;
    const float FadingTextAlpha = 0.9f;

    public Q4Text m_ChapterText;
    public Q4Text m_Text;
    public float AutoCloseTime = 3.5f;

    float m_fTime;

    protected override void OnCreated()
    {
        base.OnCreated();
        (isHideWhenClosing, enableBackButtonTouchClose) = (true, false);
    }

    public override void OnEnter(Metadata? metadata)
    {
        m_Text.text = metadata?.Get<object>("text")?.ToString() ?? "";
        m_ChapterText.text = metadata?.Get<object>("chapter") is > 0 and var chapter ? $"CHAPTER {chapter}" : "";
        AutoCloseTime = metadata?.Get<object>("closetime") is float time and > 0f ? time : DefaultDuration;
        m_fTime = 0f;
        m_Text.Color = m_Text.Color.WithAlpha(1f);
        base.OnEnter(metadata);
    }

    protected override void OnFrame()
    {
        if (!IsEntered) return;
        m_fTime += Clock.Delta;
        float secondsLeft = AutoCloseTime - m_fTime;
        if (secondsLeft <= 0f) OnClose();
        else if (secondsLeft <= 2f * FadeTime)
            m_Text.Color = m_Text.Color.WithAlpha(Math.Max(0f, (secondsLeft - FadeTime) * FadingTextAlpha / FadeTime));
    }
}
