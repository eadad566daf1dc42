using System.Numerics;

namespace Plumefrolic;

/// <summary>The zones of the gauge around its middle.</summary>
public sealed class UI_GearTrialZones : Component
{
    public UIRect m_Good;
    public UIRect m_Nice;
    public UIRect m_Perfect;

    /// <param name="getHalfTime">Returns how long the cursor takes from the middle to the end of a zone.</param>
    public void SetImpactTime(Func<eIMPACT_ZONE, float> getHalfTime)
    {
        float totalTime = 2f * getHalfTime(eIMPACT_ZONE.MISS);
        SetWidth(m_Good, getHalfTime(eIMPACT_ZONE.GOOD) / totalTime);
        SetWidth(m_Nice, getHalfTime(eIMPACT_ZONE.NICE) / totalTime);
        SetWidth(m_Perfect, getHalfTime(eIMPACT_ZONE.PERFECT) / totalTime);
    }

    static void SetWidth(UIRect zone, float fraction)
    {
        fraction = Math.Min(fraction, 0.5f);
        (zone.AnchorMin, zone.AnchorMax) = (new Vector2(0.5f - fraction, 0f), new Vector2(0.5f + fraction, 1f));
    }
}
