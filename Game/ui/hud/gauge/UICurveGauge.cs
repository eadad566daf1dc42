using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The standard gauge: a level part with the zones, of which better ones are taller, and a curve to the left, on which the cursor runs out.
/// While the golfer aims, the cursor waits in the perfect zone, and starts from there at first.
/// </summary>
public partial class UICurveGauge : UIGaugeBase
{
    protected const float BACKGROUND_WIDTH = 425f;

    /// <summary>The height and the tilt in degrees of the cursor on the curve, for every 50 percent.</summary>
    static readonly float[] CursorHeights = [1f, 5f, 14f, 30f, 57f];
    static readonly float[] CursorTilts = [1f, 5f, 10f, 17f, 28f];

    [Optional] public UIRect? m_sGood;
    public UIRect m_sNice;
    public UIRect m_sPerfect;
    public UIRect m_sCursor;

    public SceneObject m_sBackgroundGlow;

    int m_nStartGaugeShuttleCount;
    bool m_bIsPlayingEffect;

    /// <summary>The start of the range in which the cursor can be stopped, as a share of the gauge's width.</summary>
    protected virtual float CURVE_LEFT => 0.66f;

    /// <summary>The width of this range, as a share of the gauge's width.</summary>
    protected virtual float CURVE_SIZE => 0.32f;

    /// <summary>The number of the cursor's passes.</summary>
    protected virtual int PassCount => CGauge.Instance.GetGaugeShuttleCount();

    /// <summary>The good zone is the largest one shown. Anything outside is a poor shot.</summary>
    public override void SetImpactTime(float gaugehalftime, float gaugeoffsettime, float perfecthalftime,
        float nicehalftime, float goodhalftime, float normalhalftime)
    {
        float center = 0.5f - GetFraction(gaugeoffsettime, gaugehalftime);
        // A wide zone, as in a bunker, is limited by the gauge's end.
        if (m_sGood is not null) PlaceZone(m_sGood, GaugeSpan.Whole.Around(center, GetFraction(goodhalftime, gaugehalftime)));
        PlaceZone(m_sNice, GaugeSpan.Whole.Around(center, GetFraction(nicehalftime, gaugehalftime)));
        PlaceZone(m_sPerfect, GaugeSpan.Whole.Around(center, GetFraction(perfecthalftime, gaugehalftime)));
    }

    /// <summary>Keeps the nice zone in the middle. A slope only moves the perfect zone within it.</summary>
    protected void PlaceAroundMiddle(float gaugehalftime, float gaugeoffsettime, float perfecthalftime, float nicehalftime)
    {
        GaugeSpan nice = GaugeSpan.Whole.Around(0.5f, GetFraction(nicehalftime, gaugehalftime));
        PlaceZone(m_sNice, nice);
        PlaceZone(m_sPerfect, nice.Around(0.5f - GetFraction(gaugeoffsettime, gaugehalftime), GetFraction(perfecthalftime, gaugehalftime)));
    }

    protected static float GetFraction(float time, float gaugehalftime) => Math.Clamp(time / (2f * gaugehalftime), -0.5f, 0.5f);

    protected virtual void PlaceZone(UIRect zone, GaugeSpan span)
    {
        zone.AnchorMin = zone.AnchorMin with { X = CURVE_LEFT + span.From * CURVE_SIZE };
        zone.AnchorMax = zone.AnchorMax with { X = CURVE_LEFT + span.To * CURVE_SIZE };
    }

    public override void SetCursorPercent(float percent)
    {
        bool isLevel = percent >= 0f;
        PlaceCursor(GetCursorX(percent), isLevel ? 0f : Interpolate(CursorHeights, -percent / 50f),
            isLevel ? 0f : -Interpolate(CursorTilts, -percent / 50f));
    }

    /// <summary>Converts a percentage to a position, relative to the centre of the gauge.</summary>
    protected float GetCursorX(float percent) => (CURVE_LEFT + percent * 0.01f * CURVE_SIZE - 0.5f) * BACKGROUND_WIDTH;

    /// <param name="tilt">In degrees, to the left.</param>
    protected void PlaceCursor(float x, float height, float tilt)
    {
        m_sCursor.AnchoredPosition = new Vector2(x, height);
        m_sCursor.LocalEuler = new Vector3(0f, 0f, tilt);
    }

    /// <summary>Interpolates between the entries of a table.</summary>
    protected static float Interpolate(float[] values, float index)
    {
        int from = Math.Min((int)index, values.Length - 2);
        return values[from] + (values[from + 1] - values[from]) * (index - from);
    }

    protected override void OnLateFrame()
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer) return;
        CGauge gauge = CGauge.Instance;
        PLAYERSTATE state = golfer.PlayerState;
        float halfTime = gauge.GetCenterGaugeHalfTime();
        SetCursorPercent((CGauge.GetBarGaugeImpactTime() - GetDisplayedCursorTime(gauge, state)) * 100f / halfTime * 0.5f + 50f);
        if (state == PLAYERSTATE.PS_REPLAYSWING) ShowCursorEffect(gauge.m_eImpactZone);
        else m_bIsPlayingEffect = false;
        ShowBonus(state, PassCount);
    }

    float GetDisplayedCursorTime(CGauge gauge, PLAYERSTATE state)
    {
        if (state >= PLAYERSTATE.PS_REPLAYSWING) return gauge.m_fImpactTime;
        int passCount = PassCount;
        if (state == PLAYERSTATE.PS_AIM) m_nStartGaugeShuttleCount = passCount;
        bool isWaiting = state == PLAYERSTATE.PS_AIM
            || state is PLAYERSTATE.PS_POWER or PLAYERSTATE.PS_ACCURACY && !gauge.m_bGaugeMoveRight
                && passCount == m_nStartGaugeShuttleCount;
        float time = gauge.GetCursorTime();
        return isWaiting ? MathF.Max(time, CGauge.GetBarGaugeImpactTime() + gauge.GetCenterGaugeOffsetTime()) : time;
    }

    void ShowCursorEffect(eIMPACT_ZONE zone)
    {
        if (m_bIsPlayingEffect) return;
        m_bIsPlayingEffect = true;
        if (zone is eIMPACT_ZONE.PERFECT or eIMPACT_ZONE.NICE or eIMPACT_ZONE.GOOD) UIGaugeEffect.Instance?.Show(zone);
    }
}
