using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;

namespace Plumefrolic.Benchmarks;

/// <summary>
/// Measures what players wait for: the title after the program has started, menus that open for the first time, and holes. Prints the
/// processor time of each, which doesn't depend on other programs, including one frame drawn at the end. The work of a graphics card isn't
/// counted.
/// </summary>
static class WaitSurvey
{
    public const string Argument = "--waits";

    /// <summary>What the pilot logs on the title screen.</summary>
    const string TitleMessage = "the login button is ready";

    static readonly eMENU_MODE[] Menus =
    [
        eMENU_MODE.CHARACTER, eMENU_MODE.CADDIE, eMENU_MODE.GEAR, eMENU_MODE.COSTUME_SHOP, eMENU_MODE.MISSION, eMENU_MODE.FRIEND,
        eMENU_MODE.ALBUM, eMENU_MODE.BIRDIE_PASS, eMENU_MODE.GACHA, eMENU_MODE.TOUR_MODE, eMENU_MODE.PRACTICE,
        eMENU_MODE.STORY_MODE_CHAPTER_INFO,
    ];

    static readonly string[] Holes = ["C01H01", "C02H05", "C03H09", "C04H04", "C05H03", "C06H08", "C08H02", "C11H06", "C14H01", "C16H07"];

    static double ProcessorTime => Environment.CpuUsage.TotalTime.TotalMilliseconds - Directory.EnumerateDirectories("/proc/self/task")
        .Where(static thread => File.ReadAllText(thread + "/comm").StartsWith("llvmpipe", StringComparison.Ordinal))
        .Sum(static thread => long.Parse(File.ReadAllText(thread + "/schedstat").Split(' ')[0]) / 1e6);

    /// <param name="onlyTitle">Stops at the title, so that the program's start can also be measured from outside.</param>
    public static void Run(bool onlyTitle)
    {
        using var pilot = new GamePilot(new PilotOptions(OpensWindow: true), OnPilotOutput);
        Window.Current!.Draws = false;
        pilot.StartServer();
        if (onlyTitle)
        {
            CommonSteps.StartProgram(pilot);
            pilot.WaitUntil(TitleMessage, static () => LoginData.Instance.isVexaAuth && UI_Login.Instance is { } login
                && login.m_btnLogin.Active);
            return;
        }
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Mirabel");
        pilot.WaitSeconds(1f);
        DrawFrame();
        MeasureAll("menu", Menus, menu => Open(pilot, menu), leave: () => Open(pilot, eMENU_MODE.LOBBY));
        MeasureAll("hole", Holes, LoadHole, leave: static () => { });
    }

    /// <summary>The title counts as ready when a player could touch it.</summary>
    static void OnPilotOutput(string message)
    {
        if (!message.EndsWith(TitleMessage, StringComparison.Ordinal)) return;
        DrawFrame();
        Console.WriteLine($"title {ProcessorTime:0}");
    }

    static void DrawFrame()
    {
        Window.Current!.Draws = true;
        Loop.Step(0f);
        Window.Current.Draws = false;
    }

    static void MeasureAll<T>(string subject, T[] targets, Action<T> open, Action leave)
    {
        var costs = new List<double>();
        foreach (T target in targets)
        {
            double start = ProcessorTime;
            open(target);
            DrawFrame();
            costs.Add(ProcessorTime - start);
            Console.WriteLine($"  {target} {costs[^1]:0}");
            leave();
        }
        Console.WriteLine($"{subject} {costs.Order().ElementAt(costs.Count / 2):0}, all {costs.Sum():0}");
    }

    static void Open(GamePilot pilot, eMENU_MODE menu)
    {
        UIWindowManager.Instance!.ChangeMenu(menu);
        pilot.WaitSilently($"{menu} is open", () => GamePilot.IsInLobby && UIWindowManager.Instance!.CurrentMenu == menu);
    }

    /// <summary>Loads a hole, and looks up the ground from above and along a line, as every round does first.</summary>
    static void LoadHole(string hole)
    {
        Scenes.Load(hole);
        Loop.Step(0f);
        Vector3 tee = SceneObject.Find("/Teeposition")!.Transform.Find("Original/T1")!.Position + Vector3.UnitY;
        foreach (Vector3 direction in (ReadOnlySpan<Vector3>)[-Vector3.UnitY, new Vector3(0.1f, -1f, 0.1f)])
            RayWorld.Current.Cast(tee, direction, 5f, -1, out _);
    }
}
