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
        context.Write(SoundEffects.PackedName, SoundEffects.Write(List(context, source, recipes)));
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

    static Dictionary<string, SoundEffect> List(PackContext context, string source, Recipes recipes)
    {
        var effects = new Dictionary<string, SoundEffect>(StringComparer.OrdinalIgnoreCase);
        foreach ((string name, Recipe recipe) in recipes.Sounds)
            if (!effects.TryAdd(name, new SoundEffect(name, (float)recipe.Vary.Cents, (float)recipe.Vary.Decibels)))
                context.Error(Recipes.Source, SoundFile.LineOf(source, "sounds", name), $"{name} is there already, in other letters.");
        foreach ((string sound, string others) in recipes.StandIns)
        {
            int line = SoundFile.LineOf(source, "standIns", sound);
            if (!recipes.Sounds.ContainsKey(sound)) context.Error(Recipes.Source, line, $"there is no sound '{sound}'.");
            else foreach (string other in others.Split(' ').Distinct(StringComparer.OrdinalIgnoreCase))
                if (!effects.TryAdd(other, effects[sound])) context.Error(Recipes.Source, line, $"{other} has a sound already.");
        }
        return effects;
    }
}
