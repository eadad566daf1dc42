namespace Plumefrolic;

/// <summary>Something that covers the whole picture, at a moment of a staging.</summary>
[TemplateRecord]
public sealed class EventScreenEffect
{
    public EVENTTYPE Event;

    /// <summary>Seconds after the event.</summary>
    public float OffsetTime;

    public SCREENEFFECTTYPE ScreenEffect = SCREENEFFECTTYPE.NONE;

    /// <summary>Seconds that it takes; the usual time if negative.</summary>
    public float EffectTime = -1f;
}
