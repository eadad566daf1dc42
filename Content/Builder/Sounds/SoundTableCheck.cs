using System.Text.RegularExpressions;

namespace Plumefrolic.Content;

/// <summary>
/// Reports tables that name music, spoken lines or movements that don't exist. In the game they would silently be missing.
/// </summary>
sealed partial class SoundTableCheck : IPacker
{
    const string MusicTable = "tables/SOUND_TABLE.csv";
    const string VoiceTable = "tables/SOUND_VOICE_ANIMATION_TABLE.csv";

    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        string[] tables = [.. sources.Files("tables", "*.csv")];
        if (tables.Contains(VoiceTable))
            yield return new PackJob("movements with voices", CompiledCode.Version, [VoiceTable], CheckMovements);
        if (tables.Contains(MusicTable) && Has(Songbook.Source))
            yield return new PackJob("music of tables", 1, [Songbook.Source, MusicTable], CheckMusic);
        if (Has(Speakers.Source))
            yield return new PackJob("voices of tables", 1, [Speakers.Source, .. tables], context => CheckVoices(context, tables));

        bool Has(string file) => File.Exists(sources.FullPath(file));
    }

    static TableSheet Read(PackContext context, string table) => new TableBook(context, [table]).All.First();

    static void CheckMusic(PackContext context)
    {
        var songs = SoundFile.Read<Songbook>(context.ReadText(Songbook.Source)).Songs;
        TableSheet table = Read(context, MusicTable);
        foreach (string column in (string[])[.. table.FindColumns("BGM_KOR_*"), .. table.FindColumns("BGM_JPN_*")])
            foreach (TableLine row in table.Rows)
                row.Require(row[column] == "" || songs.ContainsKey(row[column]), $"there is no song '{row[column]}'.");
    }

    static void CheckVoices(PackContext context, string[] tables)
    {
        var speakers = SoundFile.Read<Speakers>(context.ReadText(Speakers.Source));
        HashSet<string> knownNames =
            [.. speakers.Voices.SelectMany(voice => voice.Value.Lines.Keys.Select(line => $"VOICE_{voice.Key}_{line}"))];
        foreach (string table in tables)
        {
            string text = context.ReadText(table);
            foreach (Match name in ClipNamePattern().Matches(text))
                if (!knownNames.Contains(name.Value))
                    context.Error(table, text.AsSpan(0, name.Index).Count('\n') + 1, $"there is no voice line '{name.Value}'.");
        }
    }

    static void CheckMovements(PackContext context)
    {
        HashSet<string> golfers = GetMovementNames<PLAYERANIMATION>(), caddies = GetMovementNames<PETANIMATION>();
        foreach (TableLine row in Read(context, VoiceTable).Rows)
        {
            string[] nameParts = row["ANIMATION"].Split('_', 2);
            bool exists = nameParts.Length == 2
                && (Enum.IsDefined(typeof(eCADDIE_TYPE), nameParts[0]) ? caddies : golfers).Contains(nameParts[1])
                && (Enum.IsDefined(typeof(eCADDIE_TYPE), nameParts[0]) || Enum.IsDefined(typeof(eCHAR_TYPE), nameParts[0]));
            row.Require(exists, $"there is no movement '{row["ANIMATION"]}'.");
        }
    }

    /// <summary>The names as tables write them: movements without a number are the first of their kind.</summary>
    static HashSet<string> GetMovementNames<T>() where T : struct, Enum =>
    [
        .. Enum.GetNames<T>().Select(static name => name["PA_".Length..])
            .Select(static name => char.IsAsciiDigit(name[^1]) ? name : name + "01"),
    ];

    [GeneratedRegex(@"\bVOICE_[DP][0-9]{2}_\w+")]
    private static partial Regex ClipNamePattern();
}
