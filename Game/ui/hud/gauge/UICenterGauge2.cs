using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The gauge of swings that need no second press: level, with the nice zone always in its middle. It shows where luck has put the strike,
/// not where to stop a cursor.
/// </summary>
public sealed class UICenterGauge2 : UICurveGauge
{
    const float Left = 0.05f;
    const float Size = 0.9f;

    public override void SetImpactTime(float gaugehalftime, float gaugeoffsettime, float perfecthalftime,
        float nicehalftime, float goodhalftime, float normalhalftime)
    {
        float nice = Share(nicehalftime, gaugehalftime), perfect = Share(perfecthalftime, gaugehalftime);
        float offset = Share(gaugeoffsettime, gaugehalftime);
        Span(m_sNice, 0.5f - nice, 0.5f + nice);
        Span(m_sPerfect, MathF.Max(0.5f - offset - perfect, 0.5f - nice), MathF.Min(0.5f - offset + perfect, 0.5f + nice));
    }

    static void Span(UIRect zone, float from, float to)
    {
        zone.AnchorMin = zone.AnchorMin with { X = Left + MathF.Min(from, to) * Size };
        zone.AnchorMax = zone.AnchorMax with { X = Left + MathF.Max(from, to) * Size };
    }

    public override void SetCursorPercent(float percent) =>
        m_sCursor.AnchoredPosition = new Vector2((Left + Math.Clamp(percent, 0f, 100f) * 0.01f * Size - 0.5f) * BACKGROUND_WIDTH, 0f);
}
