using System.Text.Json;

namespace Plumefrolic.Content;

/// <summary>All sounds of the game as their author wrote them: what makes each of them, not how it sounds.</summary>
sealed class Recipes
{
    public const string Source = "sounds/recipes.json";

    /// <summary>Tells authors how to write the rest.</summary>
    public required string[] Format { get; init; }
    public required Dictionary<string, Instrument> Instruments { get; init; }
    public required Dictionary<string, Recipe> Sounds { get; init; }

    /// <summary>Sounds that take turns, so that none is heard twice running.</summary>
    public string[] Variants { get; init; } = [];

    /// <summary>For a sound, the other names that it answers to.</summary>
    public required Dictionary<string, string> StandIns { get; init; }

    /// <summary>What only the music plays.</summary>
    public required Dictionary<string, Recipe> Drums { get; init; }

    /// <summary>Null if they are faulty, which is told where the sounds are packed.</summary>
    public static Recipes? ReadIfSound(PackContext context)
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
