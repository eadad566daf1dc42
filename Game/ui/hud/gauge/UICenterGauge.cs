namespace Plumefrolic;

/// <summary>A bowl with nested zones at its bottom. The cursor swings from one rim to the other.</summary>
public sealed class UICenterGauge : UIBentGauge
{
    /// <summary>How far from the bottom the cursor swings, in percent.</summary>
    const float RimPercent = 143f;

    /// <summary>The height and the tilt in degrees of the cursor at 0, 50 and 100 percent, and at the rim.</summary>
    static readonly float[] CursorHeights = [0f, 4f, 18f, 43f];
    static readonly float[] CursorTilts = [0f, 9f, 16f, 30f];

    public UIRect m_sNormal;

    /// <summary>Moves the cursor.</summary>
    public Slider m_sSlider;

    protected override float CURVE_LEFT => (1f - CURVE_SIZE) / 2f;

    public override void SetImpactTime(float gaugehalftime, float gaugeoffsettime, float perfecthalftime,
        float nicehalftime, float goodhalftime, float normalhalftime)
    {
        float center = 0.5f - GetFraction(gaugeoffsettime, gaugehalftime);
        GaugeSpan normal = GaugeSpan.Whole.Around(0.5f, GetFraction(normalhalftime, gaugehalftime));
        GaugeSpan nice = normal.Around(center, GetFraction(nicehalftime, gaugehalftime));
        PlaceZone(m_sNormal, normal);
        PlaceZone(m_sNice, nice);
        PlaceZone(m_sPerfect, nice.Around(center, GetFraction(perfecthalftime, gaugehalftime)));
    }

    public override void SetCursorPercent(float percent)
    {
        float value = Math.Clamp(percent - 50f, -RimPercent, RimPercent), distance = MathF.Abs(value);
        float tableIndex = distance <= 100f ? distance / 50f : 2f + (distance - 100f) / (RimPercent - 100f);
        m_sSlider.SetQuietly(value);
        PlaceCursor(0f, Interpolate(CursorHeights, tableIndex), MathF.CopySign(Interpolate(CursorTilts, tableIndex), value));
    }
}
