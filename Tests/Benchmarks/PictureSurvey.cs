using Engine;
using Plumefrolic.Pilot;

namespace Plumefrolic.Benchmarks;

/// <summary>
/// Measures the processor time of a frame that is drawn without a graphics card, at half the window's size, as on slow machines: from the
/// tee, in the middle of the fairway and on the green.
/// </summary>
static class PictureSurvey
{
    public const string Argument = "--pictures";

    const int Frames = 60;

    public static void Run()
    {
        using var pilot = new GamePilot(new PilotOptions(Window: true), static _ => { });
        Window.Current!.Draws = false;
        pilot.EnterLobby();
        PlacedShot.StartRound(pilot);
        RenderScale.OfScreen.Chosen = 0.5f;
        foreach ((string place, float distance) in (ReadOnlySpan<(string, float)>)[("tee", 0f), ("fairway", 150f), ("green", 8f)])
        {
            PlacedShot.Lay(distance);
            pilot.Seconds(3f);
            Window.Current.Draws = true;
            pilot.Step(5); // warm-up
            TimeSpan start = Environment.CpuUsage.TotalTime;
            pilot.Step(Frames);
            Console.WriteLine($"{place} {(Environment.CpuUsage.TotalTime - start).TotalMilliseconds / Frames:0.0}");
            Window.Current.Draws = false;
        }
    }
}
