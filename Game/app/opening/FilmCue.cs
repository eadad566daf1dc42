namespace Plumefrolic;

/// <summary>What is read and heard at a moment of a film.</summary>
[TemplateRecord]
public sealed class FilmCue
{
    /// <summary>Seconds since the beginning.</summary>
    public float Time;

    [TextKey] public string Text = "";

    public string Sound = "";
}
