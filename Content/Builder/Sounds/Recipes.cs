using System.Text.Json;

namespace Plumefrolic.Content;

/// <summary>All sounds of the game, as recipes for the synthesizer.</summary>
sealed class Recipes
{
    public const string Source = "sounds/recipes.json";

    /// <summary>Tells authors how to write the rest.</summary>
    public required string[] Format { get; init; }
    public required Dictionary<string, Instrument> Instruments { get; init; }
    public required Dictionary<string, Recipe> Sounds { get; init; }

    /// <summary>Sounds that take turns, so that none is heard twice running.</summary>
    public string[] Variants { get; init; } = [];

    /// <summary>Other names for sounds.</summary>
    public required Dictionary<string, string> StandIns { get; init; }

    /// <summary>Sounds that only the music plays.</summary>
    public required Dictionary<string, Recipe> Drums { get; init; }

    /// <summary>Returns null if the recipes are invalid; the sound packer reports the error.</summary>
    public static Recipes? ReadOrNull(PackContext context)
    {
        try
        {
            return SoundFile.Read<Recipes>(context.ReadText(Source));
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
