namespace Plumefrolic;

/// <summary>A single action in a scene.</summary>
/// <param name="Character">The golfer or caddie and the side, such as "D01_L"; empty for actions without a character.</param>
/// <param name="Argument">A text's key, a face, a movement, a picture, a sound, a piece of music or a scene.</param>
public sealed record StoryStep(StoryAction Action, string Character, string Argument)
{
    const string Narrator = "-";

    /// <exception cref="FormatException">The line is invalid.</exception>
    public static StoryStep Parse(string line)
    {
        if (line.StartsWith('>')) return ParseAction(line[1..].Split(' ', StringSplitOptions.RemoveEmptyEntries));
        return line.Split(": ") is [var speaker, var key] ? new StoryStep(StoryAction.Say, speaker == Narrator ? "" : speaker, key)
            : throw new FormatException($"'{line}' is neither '> action' nor 'speaker: TEXT_KEY'");
    }

    static StoryStep ParseAction(string[] parts)
    {
        StoryAction action =
            Enum.TryParse(parts.FirstOrDefault(), ignoreCase: true, out StoryAction parsedAction) ? parsedAction : StoryAction.Say;
        return (action, parts[1..]) switch
        {
            (StoryAction.Enter or StoryAction.Face or StoryAction.Move, [var character, var argument]) =>
                new StoryStep(action, character, argument),
            (StoryAction.Leave, [var character]) => new StoryStep(action, character, ""),
            (StoryAction.Bg or StoryAction.Sound or StoryAction.Music or StoryAction.Next, [var argument]) =>
                new StoryStep(action, "", argument),
            (StoryAction.Send, [_, ..] command) => new StoryStep(action, "", string.Join(' ', command)),
            _ => throw new FormatException($"there is no command '{string.Join(' ', parts)}'"),
        };
    }
}
