namespace Plumefrolic.Content;

/// <summary>Draws the map of each hole, which menus and boards show: "C01H01_MAP".</summary>
sealed class MapPacker : IPacker
{
    const string SymbolsFolder = "courses/symbols";

    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        string[] symbols = [.. sources.Files(SymbolsFolder, "*.svg")];
        foreach (string file in sources.Files("courses", "hole-*.json"))
        {
            string course = file[..(file.LastIndexOf('/') + 1)] + "course.json", name = HolePacker.GetScene(file) + "_MAP";
            yield return new PackJob($"map {name}", 3, [file, course, CoursePalette.SharedFile, .. symbols], context =>
            {
                if (new HoleSource(context, file).Read() is not { } hole) return;
                var drawings = new MapSymbols(symbol => context.ReadText($"{SymbolsFolder}/{symbol}.svg"));
                var palette = new CoursePalette(context, course);
                byte[] map = HoleMap.Draw(new HoleDesign(new HoleGround(hole)), palette, drawings);
                context.Write($"{PathData.IMAGE_MINIMAP_PATH}{name}.png", map);
            });
        }
    }
}
