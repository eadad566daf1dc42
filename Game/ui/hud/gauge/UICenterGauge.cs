namespace Plumefrolic;

/// <summary>A bowl with nested zones at its bottom. The cursor swings from one rim to the other.</summary>
public sealed class UICenterGauge : UIBentGauge
{
    /// <summary>How far from the bottom the cursor swings, in percent.</summary>
    const float Rim = 143f;

    /// <summary>The height and the tilt in degrees of the cursor at 0, 50 and 100 percent, and at the rim.</summary>
    static readonly float[] Lift = [0f, 4f, 18f, 43f];
    static readonly float[] Tilt = [0f, 9f, 16f, 30f];

    public UIRect m_sNormal;

    /// <summary>Moves the cursor.</summary>
    public Slider m_sSlider;

    protected override float CURVE_LEFT => (1f - CURVE_SIZE) / 2f;

    public override void SetImpactTime(float gaugehalftime, float gaugeoffsettime, float perfecthalftime,
        float nicehalftime, float goodhalftime, float normalhalftime)
    {
        float center = 0.5f - Share(gaugeoffsettime, gaugehalftime);
        GaugeSpan normal = GaugeSpan.Whole.Around(0.5f, Share(normalhalftime, gaugehalftime));
        GaugeSpan nice = normal.Around(center, Share(nicehalftime, gaugehalftime));
        Place(m_sNormal, normal);
        Place(m_sNice, nice);
        Place(m_sPerfect, nice.Around(center, Share(perfecthalftime, gaugehalftime)));
    }

    public override void SetCursorPercent(float percent)
    {
        float value = Math.Clamp(percent - 50f, -Rim, Rim), away = MathF.Abs(value);
        float entry = away <= 100f ? away / 50f : 2f + (away - 100f) / (Rim - 100f);
        m_sSlider.SetQuietly(value);
        PutCursor(0f, At(Lift, entry), MathF.CopySign(At(Tilt, entry), value));
    }
}
