namespace Plumefrolic;

/// <summary>The text and the sound at a moment of a film.</summary>
[TemplateRecord]
public sealed class FilmCue
{
    /// <summary>Seconds since the beginning.</summary>
    public float Time;

    [TextKey] public string Text = "";

    public string Sound = "";
}
