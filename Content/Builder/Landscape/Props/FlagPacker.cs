using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Plumefrolic.Content;

/// <summary>
/// Packs each course's flag, which is the shared drawing in the course's own colour, and the cloth's movements in calm, wind and storm.
/// </summary>
sealed class FlagPacker : IPacker
{
    const string Template = "objects/course/pole.xml", Material = "things/flag.material", Drawing = "things/flag.svg",
        SharedName = "Things/flag";

    /// <summary>The drawing's colours for the field and for the seam below it.</summary>
    const string Field = "#ff6b57", Seam = "#e24f48";

    public IEnumerable<PackJob> Plan(SourceFolder sources) =>
    [
        .. sources.Files("courses", "course.json")
            .Select(course => new PackJob($"flag of {course}", 2, [course, CoursePalette.SharedFile, Template, Material, Drawing],
                context => Pack(context, course))),
        new PackJob("flag's movements", 1, [], static context =>
        {
            // As long as a wave takes to run through the cloth, at 24 pictures a second.
            Write(context, HoleFlag.Movements[0], strength: 0.1f, frameCount: 63);
            Write(context, HoleFlag.Movements[1], strength: 0.6f, frameCount: 63);
            Write(context, HoleFlag.Movements[2], strength: 0.95f, frameCount: 31);
        }),
    ];

    static void Pack(PackContext context, string file)
    {
        string course = CourseFile.Parse(context.ReadText(file)).Course, ownName = $"{SharedName}_{course}";
        Color field = new CoursePalette(context, file)["accent"][0];
        string drawing = context.ReadText(Drawing).Replace(Field, $"{field}"[..7])
            .Replace(Seam, $"{Color.Lerp(field, Color.Black, 0.15f)}"[..7]);
        DrawingOutput.WriteText(context, drawing, ownName);
        Write($"{ownName}.material", Material, "texture");
        Write($"{PathData.TERRAIN_PREFAB_PATH}pole_{course}.xml", Template, "Materials");

        void Write(string packedFile, string source, string attribute) => context.Write(packedFile,
            Encoding.UTF8.GetBytes(context.ReadText(source).Replace($"{attribute}=\"{SharedName}\"", $"{attribute}=\"{ownName}\"")));
    }

    static void Write(PackContext context, string name, float strength, int frameCount)
    {
        Vertex[] cloth = GolfThings.All["flag"]().Vertices;
        context.Write(name, file =>
        {
            file.Write("POINTCACHE2\0"u8);
            file.Write(1);
            file.Write(cloth.Length);
            file.Write(0f);
            file.Write(1f);
            file.Write(frameCount);
            for (int i = 0; i < frameCount; i++)
                foreach (Vertex vertex in cloth) file.Write(MemoryMarshal.AsBytes([Wave(vertex, strength, i * MathF.Tau / frameCount)]));
        });
    }

    /// <summary>
    /// The cloth hangs from its left edge, where u is 0, and waves more with the distance from it. In weak wind it droops.
    /// </summary>
    static Vector3 Wave(in Vertex vertex, float strength, float time)
    {
        (float u, float v) = (vertex.Uv.X, vertex.Uv.Y);
        float waveHeight = 0.03f + 0.09f * strength, droop = 1f - strength, phase = time - u * 7f + v * 1.1f;
        return new Vector3(vertex.Position.X * (1f - 0.6f * droop),
            vertex.Position.Y - u * (0.5f * droop + waveHeight * 0.55f * u * (1f + 0.3f * MathF.Sin(phase - 1f))),
            vertex.Position.Z + waveHeight * u * MathF.Sin(phase));
    }
}
