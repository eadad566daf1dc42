namespace Plumefrolic;

/// <summary>A gauge with a longer level part than the standard one, the nice zone always in its middle, and a steeper curve.</summary>
public sealed class UICurveGauge3 : UICurveGauge
{
    /// <summary>The height and the tilt in degrees of the cursor on the curve, for every 50 percent.</summary>
    static readonly float[] CursorHeights = [0f, 7f, 22f, 52f];
    static readonly float[] CursorTilts = [0f, 7f, 15f, 30f];

    public UIRect m_sNormal;

    protected override float CURVE_LEFT => 0.6f;

    protected override float CURVE_SIZE => 0.38f;

    /// <summary>In a match, stopping the gauge early only earns points in the play-off.</summary>
    protected override int PassCount => Room.IsMatchRule && !Terrain.IsExtraHole() ? 3 : base.PassCount;

    public override void SetImpactTime(float gaugehalftime, float gaugeoffsettime, float perfecthalftime,
        float nicehalftime, float goodhalftime, float normalhalftime)
    {
        PlaceZone(m_sNormal, GaugeSpan.Whole.Around(0.5f, GetFraction(normalhalftime, gaugehalftime)));
        PlaceAroundMiddle(gaugehalftime, gaugeoffsettime, perfecthalftime, nicehalftime);
    }

    public override void SetCursorPercent(float percent)
    {
        float tableIndex = MathF.Max(-percent / 50f, 0f);
        PlaceCursor(GetCursorX(percent), Interpolate(CursorHeights, tableIndex), -Interpolate(CursorTilts, tableIndex));
    }
}
