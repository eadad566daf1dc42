namespace Plumefrolic.Pilot;

/// <summary>The options of a scenario's run.</summary>
/// <param name="OpensWindow">Whether to open a real window. Without one, the game runs as fast as the processor allows.</param>
/// <param name="PictureFolder">The folder for pictures; null to take none.</param>
/// <param name="FilmInterval">Game time in seconds between additional pictures; 0 for none.</param>
/// <param name="HoleOrCourse">The name of a hole's scene, or its beginning: C05H03 is a hole, C05 a course. Used by scenarios that show
/// holes.</param>
public sealed record PilotOptions(bool OpensWindow = false, string? PictureFolder = null, ulong Seed = 1, int Width = 1138,
    int Height = 640, float FilmInterval = 0f, string HoleOrCourse = "")
{
    public static PilotOptions Read(string[] arguments)
    {
        var options = new PilotOptions();
        for (int i = 0; i < arguments.Length; i++)
        {
            string ReadValue() => ++i < arguments.Length ? arguments[i] : throw new ArgumentException($"{arguments[i - 1]} needs a value.");
            options = arguments[i] switch
            {
                "--window" => options with { OpensWindow = true },
                "--pictures" => options with { PictureFolder = ReadValue(), OpensWindow = true },
                "--film" => options with { FilmInterval = float.Parse(ReadValue()) },
                "--seed" => options with { Seed = ulong.Parse(ReadValue()) },
                "--size" => ReadValue().Split('x') is [var width, var height]
                    ? options with { Width = int.Parse(width), Height = int.Parse(height) } : options,
                ['C' or 'c', ..] hole => options with { HoleOrCourse = hole.ToUpperInvariant() },
                _ => throw new ArgumentException($"Unknown option '{arguments[i]}'."),
            };
        }
        return options;
    }
}
