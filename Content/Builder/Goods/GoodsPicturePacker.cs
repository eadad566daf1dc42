using System.Text;
using Engine;

namespace Plumefrolic.Content;

/// <summary>
/// Paints the pictures of gear and clothes. Each kind is drawn once, with the colours "main" and "trim"; lines.csv beside the drawings
/// gives each line its two. "Icons/gear-skylark-wood" is the wood of the skylark line.
/// </summary>
sealed class GoodsPicturePacker : IPacker
{
    static readonly string[] Folders = ["gear", "clothes"];

    public IEnumerable<PackJob> Plan(SourceFolder sources) => Folders.SelectMany(folder => sources.Files(folder, "*.svg")
        .Select(file => new PackJob(file, 1, [file, $"{folder}/lines.csv"], context => Pack(context, folder, file))));

    /// <summary>Whether there is a drawing for such a picture.</summary>
    public static bool Has(SourceFolder sources, string picture) =>
        picture.Split('-') is [var folder, _, var kind] && Folders.Contains(folder)
            && File.Exists(sources.FullPath($"{folder}/{kind}.svg"));

    static void Pack(PackContext context, string folder, string file)
    {
        string drawing = context.ReadText(file), lines = $"{folder}/lines.csv";
        foreach (CsvRow line in Csv.Read(context.ReadText(lines)).Skip(1))
        {
            if (line.Cells is not [var name, var main, var trim])
                throw new FormatException($"Line {line.Line} of {lines} must name two colours.");
            string picture = drawing.Replace("\"main\"", $"\"{main}\"").Replace("\"trim\"", $"\"{trim}\"");
            Sprite.FromSvg(file, picture);
            context.Write($"{ScreenFiles.Icons}{folder}-{name}-{Path.GetFileName(file)}", Encoding.UTF8.GetBytes(picture));
        }
    }
}
