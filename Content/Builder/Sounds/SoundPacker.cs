namespace Plumefrolic.Content;

/// <summary>Renders every sound of the recipes, and lists the names to which they answer.</summary>
sealed class SoundPacker : IPacker
{
    const int Rate = 44100;

    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        if (File.Exists(sources.FullPath(Recipes.Source))) yield return new PackJob("sounds", 1, [Recipes.Source], Pack);
    }

    static void Pack(PackContext context)
    {
        string source = context.ReadText(Recipes.Source);
        var recipes = SoundFile.Read<Recipes>(source);
        var synthesizer = new Synthesizer(recipes.Instruments);
        var rendered = recipes.Sounds.AsParallel().AsOrdered()
            .Select(sound => (Name: sound.Key, Result: Render(synthesizer, sound.Key, sound.Value)));
        foreach ((string name, (byte[]? wave, string fault)) in rendered)
            if (wave is null) context.Error(Recipes.Source, SoundFile.LineOf(source, "sounds", name), $"{name}: {fault}.");
            else context.Write(PathData.EFFECT_SOUND_PATH + name + ".wav", wave);
        (string list, byte[] content) = SoundEffectList.Write(recipes.Sounds.Keys.Select(name => Describe(recipes, name)));
        context.Write(list, content);
        CheckNames(context, source, recipes);
    }

    static (byte[]? Wave, string Fault) Render(Synthesizer synthesizer, string name, Recipe recipe)
    {
        try
        {
            return (WaveFile.Write(synthesizer.Render(name, recipe, Rate), Rate), "");
        }
        catch (FormatException fault)
        {
            return (null, fault.Message);
        }
    }

    static SoundEffect Describe(Recipes recipes, string name)
    {
        Recipe recipe = recipes.Sounds[name];
        string[] family = recipes.Variants.Select(names => names.Split(' ')).FirstOrDefault(names => names.Contains(name)) ?? [];
        return new SoundEffect
        {
            Clip = name,
            Names = [name, .. recipes.StandIns.GetValueOrDefault(name, "").Split(' ', StringSplitOptions.RemoveEmptyEntries)],
            Cents = (float)recipe.Vary.Cents,
            Decibels = (float)recipe.Vary.Decibels,
            Word = recipe.Word,
            Hush = (float)recipe.Hush / 1000,
            Variants = [.. family.Where(other => other != name)],
        };
    }

    /// <summary>Letter case doesn't count where the game looks for sounds, so it can't tell two names apart here.</summary>
    static void CheckNames(PackContext context, string source, Recipes recipes)
    {
        var names = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        foreach (string name in recipes.Sounds.Keys)
            if (!names.Add(name)) context.Error(Recipes.Source, SoundFile.LineOf(source, "sounds", name), $"{name} has a sound already.");
        foreach (string name in recipes.Variants.SelectMany(family => family.Split(' ')))
            if (!recipes.Sounds.ContainsKey(name))
                context.Error(Recipes.Source, SoundFile.LineOf(source, "variants"), $"there is no sound '{name}'.");
        foreach ((string sound, string others) in recipes.StandIns)
        {
            int line = SoundFile.LineOf(source, "standIns", sound);
            if (!recipes.Sounds.ContainsKey(sound)) context.Error(Recipes.Source, line, $"there is no sound '{sound}'.");
            foreach (string other in others.Split(' ').Distinct(StringComparer.OrdinalIgnoreCase))
                if (!names.Add(other)) context.Error(Recipes.Source, line, $"{other} has a sound already.");
        }
    }
}
