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

    const int FrameCount = 60;

    public static void Run()
    {
        using var pilot = new GamePilot(new PilotOptions(OpensWindow: true), static _ => { });
        Window.Current!.Draws = false;
        pilot.EnterLobby();
        PlacedShot.StartRound(pilot);
        RenderScale.OfScreen.ChosenScale = 0.5f;
        foreach ((string placeName, float distance) in (ReadOnlySpan<(string, float)>)[("tee", 0f), ("fairway", 150f), ("green", 8f)])
        {
            PlacedShot.PlaceBall(distance);
            pilot.WaitSeconds(3f);
            Window.Current.Draws = true;
            pilot.Step(5); // warm-up
            TimeSpan start = Environment.CpuUsage.TotalTime;
            pilot.Step(FrameCount);
            Console.WriteLine($"{placeName} {(Environment.CpuUsage.TotalTime - start).TotalMilliseconds / FrameCount:0.0}");
            Window.Current.Draws = false;
        }
    }
}
