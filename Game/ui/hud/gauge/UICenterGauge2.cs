namespace Plumefrolic;

/// <summary>
/// The gauge of swings that need no second press: level, with the nice zone always in its middle. It shows where luck has put the strike,
/// not where to stop a cursor.
/// </summary>
public sealed class UICenterGauge2 : UICurveGauge
{
    protected override float CURVE_LEFT => 0.05f;

    protected override float CURVE_SIZE => 0.9f;

    public override void SetImpactTime(float gaugehalftime, float gaugeoffsettime, float perfecthalftime,
        float nicehalftime, float goodhalftime, float normalhalftime)
    {
        GaugeSpan nice = GaugeSpan.Whole.Around(0.5f, Share(nicehalftime, gaugehalftime));
        Place(m_sNice, nice);
        Place(m_sPerfect, nice.Around(0.5f - Share(gaugeoffsettime, gaugehalftime), Share(perfecthalftime, gaugehalftime)));
    }

    public override void SetCursorPercent(float percent) => PutCursor(PlaceOf(Math.Clamp(percent, 0f, 100f)), lift: 0f, tilt: 0f);
}
