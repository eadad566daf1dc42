namespace Plumefrolic;

/// <summary>A point in the time of an episode, at which actions happen one after the other. Time stops until they are done.</summary>
[TemplateRecord]
public sealed class EpisodeActionMarker
{
    /// <summary>Seconds.</summary>
    public float Time;

    public EpisodeActionData[] Actions = [];
}
