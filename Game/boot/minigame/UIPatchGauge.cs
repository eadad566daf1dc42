namespace Plumefrolic;

/// <summary>The gauge of the small game: level, with its middle where a shot is perfect.</summary>
public sealed class UIPatchGauge : Component
{
    public UIRect m_sGood;
    public UIRect m_sNice;
    public UIRect m_sPerfect;
    public UIRect m_sCursor;

    public void ShowZones(CGauge gauge)
    {
        foreach ((UIRect zone, eIMPACT_ZONE kind) in (ReadOnlySpan<(UIRect, eIMPACT_ZONE)>)
            [(m_sGood, eIMPACT_ZONE.GOOD), (m_sNice, eIMPACT_ZONE.NICE), (m_sPerfect, eIMPACT_ZONE.PERFECT)])
        {
            float halfWidth = gauge.GetImpactZoneHalfTime(kind) / gauge.GetCenterGaugeHalfTime() / 2f;
            zone.AnchorMin = zone.AnchorMin with { X = 0.5f - halfWidth };
            zone.AnchorMax = zone.AnchorMax with { X = 0.5f + halfWidth };
        }
    }

    /// <summary>Outside the gauge's range, where it can't be stopped, the cursor waits at the edge.</summary>
    public void ShowCursor(CGauge gauge)
    {
        float offset = (CGauge.GetBarGaugeImpactTime() - gauge.GetCursorTime()) / gauge.GetCenterGaugeHalfTime() / 2f;
        float position = Math.Clamp(0.5f + offset, 0f, 1f);
        (m_sCursor.AnchorMin, m_sCursor.AnchorMax) = (m_sCursor.AnchorMin with { X = position }, m_sCursor.AnchorMax with { X = position });
    }
}
