namespace Plumefrolic;

/// <summary>A gauge with the usual zones on a straight bar, including the cursor's run-out.</summary>
public sealed class UIBarGauge : UICurveGauge
{
    public override void SetCursorPercent(float percent) => PutCursor(PlaceOf(percent), lift: 0f, tilt: 0f);
}
