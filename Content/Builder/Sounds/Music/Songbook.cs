namespace Plumefrolic.Content;

/// <summary>All music of the game, as bars of notes and patterns.</summary>
sealed class Songbook
{
    public const string Source = "sounds/songs.json";

    /// <summary>Tells authors how to write the rest.</summary>
    public required string[] Format { get; init; }
    public required Dictionary<string, Chord> Chords { get; init; }
    public required Dictionary<string, Song> Songs { get; init; }
}
