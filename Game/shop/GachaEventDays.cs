namespace Plumefrolic;

/// <summary>The days on which an event's boxes contain more of a line.</summary>
public sealed record GachaEventDays(CGachaEventData Event, DateTime Start, DateTime End);
