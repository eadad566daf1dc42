using System.Diagnostics;
using System.Numerics;
using Engine;
using Plumefrolic.Desktop;

namespace Plumefrolic.Pilot;

/// <summary>
/// Flies the real program: it starts it in a data folder of its own, steps its clock, touches what a player could touch and waits for
/// what should happen. Scenarios and tests use it alike.
/// </summary>
public sealed class GamePilot : IDisposable
{
    const float FrameTime = 1f / 30f;

    readonly PilotOptions options;
    readonly Action<string> say;
    readonly PilotInput input = new();
    readonly Window? window;
    readonly Stopwatch watch = Stopwatch.StartNew();
    readonly List<string> errors = [];
    HomeServer? server;
    int pictures;
    float nextFilmed;

    /// <summary>The hole or course that the command line names; empty for none.</summary>
    public string Hole => options.Hole;

    /// <summary>Without one nothing is drawn, and a camera of the game takes no pictures.</summary>
    public bool HasWindow => window is not null;

    public GamePilot(PilotOptions options, Action<string> say)
    {
        (this.options, this.say) = (options, say);
        Log.Written += OnLog;
        Forget();
        GameProgram.OpenContent(TextWriter.Null);
        RandomSource.Shared = new RandomSource(options.Seed);
        if (options.Window) window = new Window("Plumefrolic", options.Width, options.Height) { Draws = options.Pictures is null };
        else Screen.Report(options.Width, options.Height);
        Input.Device = input;
        QuestManager.SkipsGuides = true; // scenarios know their way
    }

    /// <summary>A fresh folder for every flight; a scenario that starts the game twice finds the same one again.</summary>
    public string DataFolder { get; } = Directory.CreateTempSubdirectory("plumefrolic-pilot-").FullName;

    /// <summary>Everything that the game logged as an error. A scenario that ends with any has failed.</summary>
    public IReadOnlyList<string> Errors => errors;

    /// <summary>Whether one of the lobby's menus is open, can be touched and is fully seen.</summary>
    public static bool IsInLobby => CSceneMgr.Instance.CurrentScene is SceneDemo
        && UIWindowManager.Instance?.CurrentMenuBase is not null && !UIManager.Instance!.IsUITouchBlock
        && UIBackground.Instance is not { IsLeaving: true };

    /// <summary>Leaves nothing of the game that ran before.</summary>
    static void Forget()
    {
        CNetwork.Instance.DisconnetServer();
        CPlayerManager.DeleteInGamePlayerAll();
        Loop.Reset();
        Singletons.DeleteAll();
        CSceneMgr.Delete();
        Settings.Current.Settle();
        WriteFaults.Take(); // the next game has its own folder
    }

    /// <summary>Ends the game as a player would, so that it can be started again in the same folder.</summary>
    public void Quit()
    {
        Loop.Quit();
        Settings.Current.Save();
        Forget();
    }

    /// <summary>Ends the game as a power cut would.</summary>
    public void Kill() => Forget();

    /// <summary>The game will log in; without this it plays alone.</summary>
    /// <param name="content">What the server delivers, if not the game's own content.</param>
    /// <param name="folder">Where the server keeps its accounts, if other games use them too.</param>
    public void StartServer(TimeProvider? clock = null, string? content = null, string? folder = null) =>
        server = new HomeServer(folder ?? Path.Combine(DataFolder, "server"), clock, content);

    /// <summary>Whether this game runs the server that it plays on.</summary>
    public bool HasOwnServer => server is { IsOwn: true };

    void OnLog(LogLevel level, string text)
    {
        if (level == LogLevel.Error) errors.Add(text);
        if (level != LogLevel.Info) say($"  {level}: {text}");
    }

    public void Start(string firstScene)
    {
        AppFolders.Pictures = Path.Combine(DataFolder, "Pictures");
        GameProgram.Start(DataFolder, firstScene);
        Step();
    }

    /// <summary>From the start of the program into the lobby. Without a server nobody has to log in.</summary>
    public void EnterLobby()
    {
        Start("Title");
        Until("the lobby is open", static () => GamePilot.IsInLobby);
    }

    public void Say(string text) => say($"{Clock.Time,8:0.00}  {text}");

    public void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            Loop.Step(FrameTime);
            if (options.Film > 0f && Clock.Time >= nextFilmed) Film();
        }
    }

    void Film()
    {
        nextFilmed = Clock.Time + options.Film;
        Picture($"{Clock.Time:0.0}s");
    }

    public void Seconds(float seconds) => Step((int)MathF.Ceiling(seconds / FrameTime));

    /// <summary>Steps until something is so, or fails after that much game time.</summary>
    public void Until(string what, Func<bool> happened, float seconds = 30f)
    {
        Wait(what, happened, seconds);
        Say(what);
    }

    /// <summary>The same without a word.</summary>
    public void Wait(string what, Func<bool> happened, float seconds = 30f)
    {
        for (float end = Clock.Time + seconds; !happened(); Step())
        {
            if (Clock.Time > end) throw new PilotFault($"{what}: not within {seconds} s, in {Place}");
            if (WebDefine.URL_FROM_FTP != "") Thread.Sleep(PauseFor(end - Clock.Time, seconds)); // a server keeps its own time
        }
    }

    /// <summary>Where the game stands still.</summary>
    static string Place => $"{CSceneMgr.Instance.CurrentScene?.GetType().Name}, "
        + $"{UIWindowManager.Instance?.MostSignificantPopup?.GetType().Name ?? "no popup"}, golfer {CPlayerManager.CurPlayerInstance()?.PlayerState}"
        + (IsWaitingForServer ? ", waiting for the server" : "");

    static bool IsWaitingForServer => UIWaitBox.Instance is { Object.Active: true };

    /// <summary>
    /// Milliseconds between two frames. On a busy machine an answer takes longer than the game's hurried clock allows, so the last quarter
    /// of a wait lasts ten real seconds at least.
    /// </summary>
    static int PauseFor(float left, float seconds)
    {
        const float Usual = 10f, LastQuarter = 10_000f;
        if (left < seconds / 4f) return (int)MathF.Max(Usual, LastQuarter * FrameTime / (seconds / 4f));
        return left < seconds * GetSlowPart() || IsWaitingForServer ? (int)Usual : 1;
    }

    /// <summary>The part of a wait that passes at the server's pace. Balls may fly for long with no server in it.</summary>
    static float GetSlowPart() => CSceneMgr.Instance.CurrentScene is SceneMainGame ? 0.25f : 0.5f;

    public void Tap(Vector2 pixel)
    {
        input.Tap(pixel);
        while (input.Busy) Step();
    }

    /// <summary>
    /// Touches the middle of a button, or whatever else on the screen has this name; "Window/Button" looks only in the window.
    /// </summary>
    public void Tap(string name)
    {
        string[] path = name.Split('/', 2);
        Transform? found = SceneObject.Find(path[0])?.Transform;
        if (path.Length > 1) found = found?.Object.GetAllBelow<UIRect>().Find(below => below.Object.Name == path[1]);
        if (found is not UIRect target) throw new PilotFault($"There is no '{name}' to touch.");
        Tap(target);
    }

    /// <summary>Agrees to a purchase: the question has windows of several names.</summary>
    public void Buy() => Tap($"{UIWindowManager.Instance!.GetPopup<UIPopupBuyItem>()!.Object.Name}/OnClickBuy");

    public void Tap(UIRect target)
    {
        Wait($"'{target.Object.Name}' can be touched", () => !IsHeldBack(target) && !Pointers.HasJustClicked);
        CloseOfferOver(target);
        Tap(UISpace.MiddleOf(target));
    }

    /// <summary>From the lobby to the first tee of nine holes.</summary>
    public void TeeOff()
    {
        Tap("OnClickTraining");
        Seconds(1f);
        Tap("Course1010");
    }

    /// <summary>An earned offer may open at any quiet moment. A player closes it and goes on.</summary>
    void CloseOfferOver(UIRect target)
    {
        while (UIWindowManager.Instance?.MostSignificantPopup is UI_PackagePopup offer
            && !offer.Object.GetAllBelow<UIRect>().Contains(target))
        {
            offer.OnClose();
            Seconds(0.8f);
        }
    }

    /// <summary>Lets the mouse rest on something until its tip can be read, takes a picture of it, and puts the mouse away.</summary>
    public void ReadTip(UIRect target, string picture)
    {
        input.Mouse = UISpace.MiddleOf(target);
        Wait($"'{target.Object.Name}' tells what it is", static () => Scenes.FindAll<UIMiniTooltip>().Any(static tip => tip.Object.Active),
            2f);
        Step();
        Picture(picture);
        input.Mouse = null;
        Step();
    }

    /// <summary>While the game waits for its server nothing can be touched, which takes longer on a busy machine.</summary>
    static bool IsHeldBack(UIRect target) => IsWaitingForServer
        || UIManager.Instance is { IsUITouchBlock: true } && Pointers.Hit(UISpace.MiddleOf(target)) is null;

    /// <summary>Touches what a teacher or guide says: the rest of the line comes, or the next.</summary>
    public void ReadOn() => Tap("UI_Tutorial_InGame/root");

    /// <summary>Touches one after the other, each when the server has answered to the last, and takes pictures of what they do.</summary>
    public void Touch(params ReadOnlySpan<string> names)
    {
        foreach (string name in names)
        {
            Tap(name);
            Seconds(0.3f);
            Wait("the server has answered", static () => !IsWaitingForServer
                && UIManager.Instance is not { IsUITouchBlock: true });
            Seconds(1.1f);
            Picture(name.Replace('/', '-'));
        }
    }

    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        input.Drag(from, to, frames);
        while (input.Busy) Step();
    }

    public void Press(Key key)
    {
        if (key == Key.Back) Wait("the back key is heard", static () => !IsWaitingForServer);
        input.Press(key);
        Step();
    }

    /// <summary>Takes a picture if there is a window and a place for it.</summary>
    public void Picture(string name)
    {
        if (window is null || options.Pictures is null) return;
        DrawFrames(3);
        string path = Path.Combine(options.Pictures, $"{++pictures:00}-{name}.png");
        window.SavePicture(path);
        Say($"picture {path}");
    }

    /// <summary>Frames are drawn only for pictures; what measures drawing, or wants to be watched, draws these itself.</summary>
    public void DrawFrames(int count)
    {
        window?.Draws = true;
        for (int i = 0; i < count; i++) Loop.Step(FrameTime);
        window?.Draws = options.Pictures is null;
    }

    /// <summary>Lets the game run by the clock on the wall, as players see it, until something is so.</summary>
    /// <returns>The seconds that took.</returns>
    public double RunLive(string what, Func<bool> happened)
    {
        const double Longest = 20;
        double began = RealSeconds, last = began;
        window?.Draws = true;
        while (!happened())
        {
            if (last - began > Longest) throw new PilotFault($"{what}: not within {Longest} s");
            Thread.Sleep(Math.Max(0, (int)((last + FrameTime / 2f - RealSeconds) * 1000))); // no faster than 60 frames a second
            double now = RealSeconds;
            Loop.Step((float)(now - last));
            last = now;
        }
        window?.Draws = options.Pictures is null;
        return last - began;
    }

    /// <summary>Real seconds since the flight began.</summary>
    public double RealSeconds => watch.Elapsed.TotalSeconds;

    public void Dispose()
    {
        Log.Written -= OnLog;
        Forget();
        server?.Dispose();
        WebDefine.InitAutoURL("");
        Input.Device = null;
        QuestManager.SkipsGuides = false;
        window?.Dispose();
        Directory.Delete(DataFolder, recursive: true);
    }
}
