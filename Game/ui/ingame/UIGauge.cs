using System.Numerics;

namespace Plumefrolic;

/// <summary>The gauge: a track along which the cursor runs, with the zones around its middle, the better the taller.</summary>
public sealed class UIGauge : UIGameBase
{
    /// <summary>The drawn track: half the level part, and the radius of the bend to its left, in its own units.</summary>
    const float HalfLevel = 68f;
    const float BendRadius = 688f;

    const float AimScale = 0.85f;
    const float SwingScale = 1.05f;
    const float GrowthPerSecond = 1.7f;

    public UIRect m_Track;
    public UIRect m_Cursor;
    public UIRect m_Good;
    public UIRect m_Nice;
    public UIRect m_PerfectRim;
    public UIRect m_Perfect;

    float scale = AimScale;

    protected override void OnLateFrame()
    {
        CGauge gauge = CGauge.Instance;
        float wanted = Golfer?.PlayerState >= PLAYERSTATE.PS_POWER ? SwingScale : AimScale;
        scale += Math.Clamp(wanted - scale, -GrowthPerSecond * Clock.Delta, GrowthPerSecond * Clock.Delta);
        m_Track.LocalScale = new Vector3(scale);

        float half = gauge.GetCenterGaugeHalfTime();
        float middle = -gauge.GetCenterGaugeOffsetTime() / half * HalfLevel;
        SetZone(m_Good, middle, gauge.GetImpactZoneHalfTime(eIMPACT_ZONE.GOOD) / half);
        SetZone(m_Nice, middle, gauge.GetImpactZoneHalfTime(eIMPACT_ZONE.NICE) / half);
        SetZone(m_Perfect, middle, gauge.GetImpactZoneHalfTime(eIMPACT_ZONE.PERFECT) / half);
        m_PerfectRim.Resize(m_Perfect.Size.X + 6f, m_PerfectRim.Size.Y);
        m_PerfectRim.AnchoredPosition = m_Perfect.AnchoredPosition;
        PlaceCursor(gauge.m_bGaugeRunState ? (CGauge.GetBarGaugeImpactTime() - gauge.GetCursorTime()) / half : 0f);
    }

    /// <param name="share">Of half the level part.</param>
    static void SetZone(UIRect zone, float middle, float share)
    {
        zone.Resize(MathF.Min(share, 1f) * HalfLevel * 2f, zone.Size.Y);
        zone.AnchoredPosition = new Vector2(middle, 0f);
    }

    /// <summary>On the level part the cursor slides; on the bend it climbs and leans.</summary>
    void PlaceCursor(float along)
    {
        float way = along * HalfLevel;
        float angle = MathF.Min(way + HalfLevel, 0f) / BendRadius;
        m_Cursor.AnchoredPosition = angle == 0f
            ? new Vector2(way, 0f)
            : new Vector2(-HalfLevel + BendRadius * MathF.Sin(angle), BendRadius * (1f - MathF.Cos(angle)));
        m_Cursor.LocalEuler = new Vector3(0f, 0f, angle * CConst.R2D);
    }
}
