using System.Numerics;

namespace Plumefrolic;

/// <summary>The zones of the gauge around its middle.</summary>
public sealed class UI_GearTrialZones : Component
{
    public UIRect m_Good;
    public UIRect m_Nice;
    public UIRect m_Perfect;

    /// <param name="half">Returns how long the cursor takes from the middle to the end of a zone.</param>
    public void SetImpactTime(Func<eIMPACT_ZONE, float> half)
    {
        float all = 2f * half(eIMPACT_ZONE.MISS);
        Place(m_Good, half(eIMPACT_ZONE.GOOD) / all);
        Place(m_Nice, half(eIMPACT_ZONE.NICE) / all);
        Place(m_Perfect, half(eIMPACT_ZONE.PERFECT) / all);
    }

    static void Place(UIRect zone, float fraction)
    {
        fraction = Math.Min(fraction, 0.5f);
        (zone.AnchorMin, zone.AnchorMax) = (new Vector2(0.5f - fraction, 0f), new Vector2(0.5f + fraction, 1f));
    }
}
