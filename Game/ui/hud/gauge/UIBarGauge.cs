namespace Plumefrolic;

/// <summary>The usual zones on a straight bar, on which the cursor runs out, too.</summary>
public sealed class UIBarGauge : UICurveGauge
{
    public override void SetCursorPercent(float percent) => PutCursor(PlaceOf(percent), lift: 0f, tilt: 0f);
}
