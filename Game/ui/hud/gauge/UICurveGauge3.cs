namespace Plumefrolic;

/// <summary>A longer level piece than the usual one, with the nice zone always in its middle, and a steeper bend.</summary>
public sealed class UICurveGauge3 : UICurveGauge
{
    /// <summary>How high the cursor climbs on the bend and how far it leans, in degrees, every 50 percent.</summary>
    static readonly float[] Lift = [0f, 7f, 22f, 52f];
    static readonly float[] Tilt = [0f, 7f, 15f, 30f];

    public UIRect m_sNormal;

    protected override float CURVE_LEFT => 0.6f;

    protected override float CURVE_SIZE => 0.38f;

    /// <summary>Stopping it early in a match earns nothing, but in a play-off.</summary>
    protected override int Shuttles => Room.IsMatchRule && !CTerrain.Instance.IsExtraHole() ? 3 : base.Shuttles;

    public override void SetImpactTime(float gaugehalftime, float gaugeoffsettime, float perfecthalftime,
        float nicehalftime, float goodhalftime, float normalhalftime)
    {
        Place(m_sNormal, GaugeSpan.Whole.Around(0.5f, Share(normalhalftime, gaugehalftime)));
        PlaceAroundMiddle(gaugehalftime, gaugeoffsettime, perfecthalftime, nicehalftime);
    }

    public override void SetCursorPercent(float percent)
    {
        float entry = MathF.Max(-percent / 50f, 0f);
        PutCursor(PlaceOf(percent), At(Lift, entry), -At(Tilt, entry));
    }
}
