namespace Plumefrolic;

/// <summary>A gauge with the usual zones on a straight bar, including the cursor's run-out.</summary>
public sealed class UIBarGauge : UICurveGauge
{
    public override void SetCursorPercent(float percent) => PlaceCursor(GetCursorX(percent), height: 0f, tilt: 0f);
}
