namespace Plumefrolic;

/// <summary>A place in the time of an episode, where things happen one after the other. Time stands still meanwhile.</summary>
[TemplateRecord]
public sealed class EpisodeActionMarker
{
    /// <summary>Seconds.</summary>
    public float Time;

    public EpisodeActionData[] Actions = [];
}
