using System.Numerics;

namespace Plumefrolic;

/// <summary>A label that describes a held control.</summary>
public sealed class UIPointer : Component
{
    /// <summary>The space around the text.</summary>
    static readonly Vector2 Margin = new(20f, 15f);

    public Q4Text m_tText;

    public void SetText(string key)
    {
        m_tText.TextKey = key;
        Rect.Resize(new Vector2(m_tText.PreferredWidth, m_tText.PreferredHeight) + Margin);
    }
}
