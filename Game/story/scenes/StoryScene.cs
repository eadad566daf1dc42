namespace Plumefrolic;

/// <summary>A scene of the story: pages with actions, each of which is shown until the next click.</summary>
public sealed record StoryScene(IReadOnlyList<IReadOnlyList<StoryStep>> Pages)
{
    public static string PackedName(string label) => $"{PathData.DRAMA_PATH}Scenes/{label}.txt";

    /// <summary>Loads a scene by its name in the tables; null if there is none.</summary>
    public static StoryScene? Load(string label) => Assets.FindFile(PackedName(label)) is { } file ? Parse(file.ReadText()) : null;

    /// <exception cref="FormatException">A line is invalid.</exception>
    public static StoryScene Parse(string text)
    {
        var pages = new List<List<StoryStep>>();
        bool startsPage = true;
        foreach (string line in text.Split('\n').Select(static line => line.Trim()))
        {
            if (line.StartsWith('#')) continue;
            if (line.Length > 0)
            {
                if (startsPage) pages.Add([]);
                pages[^1].Add(StoryStep.Parse(line));
            }
            startsPage = line.Length == 0;
        }
        return new StoryScene(pages);
    }
}
