namespace Plumefrolic;

/// <summary>Certain days on which boxes hold more of a line.</summary>
public sealed record GachaEventDays(CGachaEventData Event, DateTime Start, DateTime End);
