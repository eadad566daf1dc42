using System.Text;
using Engine;

namespace Plumefrolic.Content;

/// <summary>
/// Paints the pictures of all gear. Each kind is drawn once, with the colours "main" and "trim"; each line of gear names its two in
/// lines.csv. "Icons/gear-skylark-wood" is the wood of the skylark line.
/// </summary>
sealed class GearPicturePacker : IPacker
{
    const string Lines = "gear/lines.csv";

    public IEnumerable<PackJob> Plan(SourceFolder sources) =>
        sources.Files("gear", "*.svg").Select(file => new PackJob(file, 1, [file, Lines], context => Pack(context, file)));

    static void Pack(PackContext context, string file)
    {
        string drawing = context.ReadText(file), kind = Path.GetFileName(file);
        foreach (CsvRow line in Csv.Read(context.ReadText(Lines)).Skip(1))
        {
            if (line.Cells is not [var name, var main, var trim]) throw new FormatException($"Line {line.Line} of {Lines} must name two colours.");
            string picture = drawing.Replace("\"main\"", $"\"{main}\"").Replace("\"trim\"", $"\"{trim}\"");
            Sprite.FromSvg(file, picture);
            context.Write($"{ScreenFiles.Icons}gear-{name}-{kind}", Encoding.UTF8.GetBytes(picture));
        }
    }
}
