namespace Plumefrolic.Content;

/// <summary>Packs the story's scenes, and checks them together: each line is spoken only once, and each scene is used.</summary>
sealed class StoryPacker : IPacker
{
    public const string Folder = "story/scenes";

    /// <summary>The tables that name scenes, and the columns in which they do.</summary>
    static readonly (string Table, string Column)[] SceneColumns =
    [
        ("ACT_TABLE", "START_TALK_LINK"), ("ACT_TABLE", "END_TALK_LINK"), ("COMPULSORY_EVENT", "EVENT_LINK"),
        ("INGAME_TALK_TABLE", "ANN_SHEET"),
    ];

    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        string[] scenes = [.. sources.Files(Folder, "*.txt")];
        if (scenes.Length == 0) yield break;
        string[] tables = [.. SceneColumns.Select(reference => $"tables/{reference.Table}.csv").Append(StoryNames.SongTable).Distinct()];
        yield return new PackJob("story scenes", CompiledCode.Version,
            [.. scenes, .. tables, .. TextSource.Files(sources), .. StoryNames.MovesFiles], context =>
        {
            var names = new StoryNames(context, sources);
            var spokenLines = new HashSet<string>();
            foreach (string file in scenes)
            {
                new SceneCheck(context, file, names, spokenLines).Check();
                context.Write(StoryScene.PackedName(Path.GetFileNameWithoutExtension(file)), context.ReadBytes(file));
            }
            if (context.Errors.Count == 0) CheckSceneColumns(context, scenes, tables);
        });
    }

    static void CheckSceneColumns(PackContext context, string[] files, string[] tables)
    {
        Dictionary<string, StoryScene> scenes = files.ToDictionary(
            file => Path.GetFileNameWithoutExtension(file), file => StoryScene.Parse(context.ReadText(file)));
        var usedScenes = new HashSet<string>(scenes.Values.SelectMany(scene => scene.Pages).SelectMany(page => page)
            .Where(step => step.Action == StoryAction.Next).Select(step => step.Argument));
        var book = new TableBook(context, tables);
        foreach ((string table, string column) in SceneColumns)
            foreach (TableLine row in book[table].Rows)
            {
                string name = row[column];
                if (name is "" or "NULL") continue;
                usedScenes.Add(name);
                row.Require(scenes.ContainsKey(name), $"{column}: there is no scene '{name}'.");
                if (row.Sheet.Has("ANN_INDEX") && scenes.TryGetValue(name, out StoryScene? scene))
                    row.Require(row.Number("ANN_INDEX") < scene.Pages.Count, $"{name} has only {scene.Pages.Count} pages.");
            }
        CheckMemoryKeys(book["INGAME_TALK_TABLE"]);
        foreach (string file in files)
            if (!usedScenes.Contains(Path.GetFileNameWithoutExtension(file)))
                context.Error(file, 1, "no table or other scene uses this one.");
    }

    /// <summary>The game remembers talks that were heard by joining their cells to one key, which must be unique.</summary>
    static void CheckMemoryKeys(TableSheet talks)
    {
        var keys = new HashSet<string>();
        string[] columns = ["MAIN_MODE", "MODE", "MODE_SUB", "CATEGORY", "SUB_CATEGORY", "HOLE", "SHOT"];
        foreach (TableLine row in talks.Rows)
            row.Require(row["SAVE"] != "1" || keys.Add(string.Concat(columns.Select(column => row[column]))),
                "another talk has the same mode, category, hole and shot, so hearing one marks both as heard.");
    }
}
