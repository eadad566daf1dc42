using Engine;

namespace Plumefrolic.Content;

/// <summary>Makes the landscape of each hole, so that the game only has to read it: landscape/C01H01 and so on.</summary>
sealed class LandscapePacker : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources) => sources.Files("courses", "hole-*.json").Select(file =>
    {
        string folder = file[..file.LastIndexOf('/')];
        string name = folder[(folder.LastIndexOf('/') + 1)..].ToUpperInvariant() + "H" + file[^7..^5];
        string course = folder + "/course.json";
        return new PackJob($"landscape {name}", 9, [file, course], context =>
        {
            if (new HoleSource(context, file).Read() is not { } hole) return;
            using var packed = new MemoryStream();
            using var writer = new BinaryWriter(packed);
            LandscapeFile.Write(writer, LandscapeBaker.Bake(name, new GroundPlan(new HoleGround(hole), CoursePalette.Parse(context.ReadText(course)))));
            context.Write($"landscape/{name}.landscape", packed.ToArray());
        });
    });
}
