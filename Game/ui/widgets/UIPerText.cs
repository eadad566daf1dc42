namespace Plumefrolic;

/// <summary>Shows "3/5", with a large value and a small maximum.</summary>
public sealed class UIPerText : Component
{
    [Optional] public Q4Text? m_text;
    public int m_currentFontSize = 10;
    public Color m_currentFontColor = Color.White;
    public int m_maxFontSize = 10;
    public Color m_maxFontColor = Color.White;

    public Q4Text? Q4TextInst => m_text ??= Object.Get<Q4Text>();

    /// <summary>Shows only the value if there is no maximum.</summary>
    public void SetValue(int current, int max)
    {
        if (Q4TextInst is not { } label) return;
        label.text = max < 1
            ? $"{current}"
            : $"<size={m_currentFontSize}><color=#{UIUtil.ToColorString(m_currentFontColor)}>{current}</color></size>"
                + $"<size={m_maxFontSize}><color=#{UIUtil.ToColorString(m_maxFontColor)}>/{max}</color></size>";
    }
}
