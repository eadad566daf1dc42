using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;

namespace Plumefrolic.Benchmarks;

/// <summary>
/// What players wait for: the title after the start of the program, menus that open for the first time, and holes. Tells what each costs
/// all processors together, whatever else they do, with one picture drawn when it is there. What a graphics card would do isn't counted.
/// </summary>
static class WaitSurvey
{
    public const string Argument = "--waits";

    /// <summary>What the pilot says on the title.</summary>
    const string Title = "the platform knows the player";

    static readonly eMENU_MODE[] Menus =
    [
        eMENU_MODE.CHARACTER, eMENU_MODE.CADDIE, eMENU_MODE.GEAR, eMENU_MODE.COSTUME_SHOP, eMENU_MODE.MISSION, eMENU_MODE.FRIEND,
        eMENU_MODE.ALBUM, eMENU_MODE.BIRDIE_PASS, eMENU_MODE.GACHA, eMENU_MODE.TOUR_MODE, eMENU_MODE.PRACTICE,
        eMENU_MODE.STORY_MODE_CHAPTER_INFO,
    ];

    static readonly string[] Holes = ["C01H01", "C02H05", "C03H09", "C04H04", "C05H03", "C06H08", "C08H02", "C11H06", "C14H01", "C16H07"];

    static double Now => Environment.CpuUsage.TotalTime.TotalMilliseconds - Directory.EnumerateDirectories("/proc/self/task")
        .Where(static thread => File.ReadAllText(thread + "/comm").StartsWith("llvmpipe", StringComparison.Ordinal))
        .Sum(static thread => long.Parse(File.ReadAllText(thread + "/schedstat").Split(' ')[0]) / 1e6);

    /// <param name="onlyTitle">Ends there: the start of the program can be measured from outside, too.</param>
    public static void Run(bool onlyTitle)
    {
        using var pilot = new GamePilot(new PilotOptions(Window: true), Hear);
        Window.Current!.Draws = false;
        pilot.StartServer();
        if (onlyTitle)
        {
            Newcomer.Open(pilot);
            pilot.Until(Title, static () => LoginData.Instance.isVexaAuth && UI_Login.Instance is { } login && login.m_btnLogin.Active);
            return;
        }
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Mirabel");
        pilot.Seconds(1f);
        Draw();
        Tell("menu", Menus, menu => Open(pilot, menu), leave: () => Open(pilot, eMENU_MODE.LOBBY));
        Tell("hole", Holes, Load, leave: static () => { });
    }

    /// <summary>The title is there as soon as somebody could touch it.</summary>
    static void Hear(string said)
    {
        if (!said.EndsWith(Title, StringComparison.Ordinal)) return;
        Draw();
        Console.WriteLine($"title {Now:0}");
    }

    static void Draw()
    {
        Window.Current!.Draws = true;
        Loop.Step(0f);
        Window.Current.Draws = false;
    }

    static void Tell<T>(string what, T[] all, Action<T> reach, Action leave)
    {
        var costs = new List<double>();
        foreach (T one in all)
        {
            double start = Now;
            reach(one);
            Draw();
            costs.Add(Now - start);
            Console.WriteLine($"  {one} {costs[^1]:0}");
            leave();
        }
        Console.WriteLine($"{what} {costs.Order().ElementAt(costs.Count / 2):0}, all {costs.Sum():0}");
    }

    static void Open(GamePilot pilot, eMENU_MODE menu)
    {
        UIWindowManager.Instance!.ChangeMenu(menu);
        pilot.Wait($"{menu} is open", () => GamePilot.IsInLobby && UIWindowManager.Instance!.CurrentMenu == menu);
    }

    /// <summary>The first thing that every round does is to ask for the ground, from above and along a way.</summary>
    static void Load(string hole)
    {
        Scenes.Load(hole);
        Loop.Step(0f);
        Vector3 tee = SceneObject.Find("/Teeposition")!.Transform.Find("Original/T1")!.Position + Vector3.UnitY;
        foreach (Vector3 way in (ReadOnlySpan<Vector3>)[-Vector3.UnitY, new Vector3(0.1f, -1f, 0.1f)])
            RayWorld.Current.Cast(tee, way, 5f, -1, out _);
    }
}
