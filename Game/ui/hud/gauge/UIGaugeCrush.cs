using System.Collections.Frozen;

namespace Plumefrolic;

/// <summary>Shows the name of the zone above the gauge while abilities improve the press.</summary>
public sealed class UIGaugeCrush : Component
{
    static readonly FrozenDictionary<eIMPACT_ZONE, Color> ZoneColors = new Dictionary<eIMPACT_ZONE, Color>
    {
        [eIMPACT_ZONE.PERFECT] = Color.Parse("FFB21F"),
        [eIMPACT_ZONE.NICE] = Color.Parse("6FD6B4"),
        [eIMPACT_ZONE.GOOD] = Color.Parse("9AD9F0"),
    }.ToFrozenDictionary();

    public Lettering m_sCrush;

    /// <summary>Restarted for each zone.</summary>
    public void StartEffect(eIMPACT_ZONE crushzone)
    {
        Object.Active = false;
        m_sCrush.Content = $"{crushzone}!";
        m_sCrush.Bottom = ZoneColors[crushzone];
        Object.Active = true;
    }
}
