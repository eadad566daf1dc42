namespace Plumefrolic;

/// <summary>
/// The gauge of swings that need no second press: level, with the nice zone always in its middle. It shows the random quality of the
/// strike.
/// </summary>
public sealed class UICenterGauge2 : UICurveGauge
{
    protected override float CURVE_LEFT => 0.05f;

    protected override float CURVE_SIZE => 0.9f;

    public override void SetImpactTime(float gaugehalftime, float gaugeoffsettime, float perfecthalftime,
        float nicehalftime, float goodhalftime, float normalhalftime) =>
        PlaceAroundMiddle(gaugehalftime, gaugeoffsettime, perfecthalftime, nicehalftime);

    public override void SetCursorPercent(float percent) => PlaceCursor(GetCursorX(Math.Clamp(percent, 0f, 100f)), height: 0f, tilt: 0f);
}
