namespace Plumefrolic;

/// <summary>A pause before an event of a sequence.</summary>
[TemplateRecord]
public sealed class EventTimeOffset
{
    public EVENTTYPE Event;

    /// <summary>Seconds.</summary>
    public float TimeOffset;
}
