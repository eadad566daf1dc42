namespace Plumefrolic;

/// <summary>A single action in a scene.</summary>
/// <param name="Who">The golfer or caddie and the side, such as "D01_L"; empty for actions without a character.</param>
/// <param name="What">A text's key, a face, a movement, a picture, a sound, a piece of music or a scene.</param>
public sealed record StoryStep(StoryAction Action, string Who, string What)
{
    const string Narrator = "-";

    /// <exception cref="FormatException">The line is invalid.</exception>
    public static StoryStep Parse(string line)
    {
        if (line.StartsWith('>')) return ParseAction(line[1..].Split(' ', StringSplitOptions.RemoveEmptyEntries));
        return line.Split(": ") is [var who, var key] ? new StoryStep(StoryAction.Say, who == Narrator ? "" : who, key)
            : throw new FormatException($"'{line}' is neither '> action' nor 'speaker: TEXT_KEY'");
    }

    static StoryStep ParseAction(string[] words)
    {
        StoryAction action = Enum.TryParse(words.FirstOrDefault(), ignoreCase: true, out StoryAction known) ? known : StoryAction.Say;
        return (action, words[1..]) switch
        {
            (StoryAction.Enter or StoryAction.Face or StoryAction.Move, [var who, var what]) => new StoryStep(action, who, what),
            (StoryAction.Leave, [var who]) => new StoryStep(action, who, ""),
            (StoryAction.Bg or StoryAction.Sound or StoryAction.Music or StoryAction.Next, [var what]) => new StoryStep(action, "", what),
            (StoryAction.Send, [_, ..] command) => new StoryStep(action, "", string.Join(' ', command)),
            _ => throw new FormatException($"there is no command '{string.Join(' ', words)}'"),
        };
    }
}
