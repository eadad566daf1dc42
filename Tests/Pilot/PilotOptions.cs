namespace Plumefrolic.Pilot;

/// <summary>How a scenario is flown.</summary>
/// <param name="Window">With a real window; else as fast as the processor can.</param>
/// <param name="Pictures">Where pictures go; none are taken without it.</param>
/// <param name="Film">Seconds of game time between pictures that are taken besides those of the scenario; 0 for none.</param>
/// <param name="Hole">Its scene, or how it begins: C05H03 is one hole, C05 a course. Scenarios that fly over holes ask for it.</param>
public sealed record PilotOptions(bool Window = false, string? Pictures = null, ulong Seed = 1, int Width = 1138,
    int Height = 640, float Film = 0f,
    string Hole = "")
{
    public static PilotOptions Read(string[] arguments)
    {
        var options = new PilotOptions();
        for (int i = 0; i < arguments.Length; i++)
        {
            string Next() => ++i < arguments.Length ? arguments[i] : throw new ArgumentException($"{arguments[i - 1]} needs a value.");
            options = arguments[i] switch
            {
                "--window" => options with { Window = true },
                "--pictures" => options with { Pictures = Next(), Window = true },
                "--film" => options with { Film = float.Parse(Next()) },
                "--seed" => options with { Seed = ulong.Parse(Next()) },
                "--size" => Next().Split('x') is [var width, var height]
                    ? options with { Width = int.Parse(width), Height = int.Parse(height) } : options,
                ['C' or 'c', ..] hole => options with { Hole = hole.ToUpperInvariant() },
                _ => throw new ArgumentException($"Unknown option '{arguments[i]}'."),
            };
        }
        return options;
    }
}
