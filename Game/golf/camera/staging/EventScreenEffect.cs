namespace Plumefrolic;

/// <summary>A full-screen effect at a certain time of a sequence.</summary>
[TemplateRecord]
public sealed class EventScreenEffect
{
    public EVENTTYPE Event;

    /// <summary>Seconds after the event.</summary>
    public float OffsetTime;

    public SCREENEFFECTTYPE ScreenEffect = SCREENEFFECTTYPE.NONE;

    /// <summary>The duration in seconds; negative for the usual one.</summary>
    public float EffectTime = -1f;
}
