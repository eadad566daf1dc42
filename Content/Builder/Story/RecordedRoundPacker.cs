namespace Plumefrolic.Content;

/// <summary>Packs recorded rounds that players can play against. Each line is a hole, in the web server's format.</summary>
sealed class RecordedRoundPacker : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources) =>
        sources.Files("rounds", "*.txt")
            .Select(static file => new PackJob(file, CompiledCode.Version, [file], context => Pack(context, file)));

    static void Pack(PackContext context, string file)
    {
        string[] holes = context.ReadText(file).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        for (int i = 0; i < holes.Length; i++)
            if (!IsPlayable(holes[i])) context.Error(file, i + 1, "the hole can't have been played like this.");
        context.Write(PathData.AI_PATH + Path.GetFileName(file), System.Text.Encoding.UTF8.GetBytes(string.Join('\n', holes)));
    }

    static bool IsPlayable(string hole)
    {
        try
        {
            return ReplayDataManager.ReadHole(hole) is { } played
                && played.IsHoleDataValidation(played.HoleRecord.mPar, played.HoleRecord.mScore);
        }
        catch (Exception exception) when (exception is FormatException or InvalidDataException or System.Text.Json.JsonException)
        {
            return false;
        }
    }
}
