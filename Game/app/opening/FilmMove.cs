namespace Plumefrolic;

/// <summary>A movement of a golfer in a film.</summary>
[TemplateRecord]
public sealed class FilmMove
{
    /// <summary>Seconds since the golfer appeared.</summary>
    public float Time;

    public PLAYERANIMATION Movement;
}
