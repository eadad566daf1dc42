namespace Plumefrolic;

/// <summary>A single action in a scene.</summary>
/// <param name="Who">The golfer or caddie and the side, such as "D01_L"; empty for actions without a character.</param>
/// <param name="What">A text's key, a face, a movement, a picture, a sound, a piece of music or a scene.</param>
public sealed record StoryStep(StoryDeed Deed, string Who, string What)
{
    const string Narrator = "-";

    /// <exception cref="FormatException">The line is invalid.</exception>
    public static StoryStep Parse(string line)
    {
        if (line.StartsWith('>')) return ParseDeed(line[1..].Split(' ', StringSplitOptions.RemoveEmptyEntries));
        return line.Split(": ") is [var who, var key] ? new StoryStep(StoryDeed.Say, who == Narrator ? "" : who, key)
            : throw new FormatException($"'{line}' is neither '> deed' nor 'who: TEXT_KEY'");
    }

    static StoryStep ParseDeed(string[] words)
    {
        StoryDeed deed = Enum.TryParse(words.FirstOrDefault(), ignoreCase: true, out StoryDeed known) ? known : StoryDeed.Say;
        return (deed, words[1..]) switch
        {
            (StoryDeed.Enter or StoryDeed.Face or StoryDeed.Move, [var who, var what]) => new StoryStep(deed, who, what),
            (StoryDeed.Leave, [var who]) => new StoryStep(deed, who, ""),
            (StoryDeed.Bg or StoryDeed.Sound or StoryDeed.Music or StoryDeed.Next, [var what]) => new StoryStep(deed, "", what),
            (StoryDeed.Send, [_, ..] command) => new StoryStep(deed, "", string.Join(' ', command)),
            _ => throw new FormatException($"there is no command '{string.Join(' ', words)}'"),
        };
    }
}
