namespace Plumefrolic;

/// <summary>A pause before an event of a staging.</summary>
[TemplateRecord]
public sealed class EventTimeOffset
{
    public EVENTTYPE Event;

    /// <summary>Seconds.</summary>
    public float TimeOffset;
}
