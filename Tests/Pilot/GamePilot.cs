using System.Diagnostics;
using System.Numerics;
using Engine;
using Plumefrolic.Desktop;

namespace Plumefrolic.Pilot;

/// <summary>
/// Plays the real program: starts it in its own data folder, steps its clock, touches what a player could touch, and waits for what should
/// happen. Used by scenarios and tests.
/// </summary>
public sealed class GamePilot : IDisposable
{
    const float FrameTime = 1f / 30f;

    readonly PilotOptions options;
    readonly Action<string> writeLine;
    readonly PilotInput input = new();
    readonly Window? window;
    readonly Stopwatch watch = Stopwatch.StartNew();
    readonly List<string> errors = [];
    LocalServer? server;
    int pictureCount;
    float nextFilmTime;

    /// <summary>The hole or course chosen on the command line; empty for none.</summary>
    public string HoleOrCourse => options.HoleOrCourse;

    /// <summary>Without a window nothing is drawn, and the game's cameras take no pictures.</summary>
    public bool HasWindow => window is not null;

    public GamePilot(PilotOptions options, Action<string> writeLine)
    {
        (this.options, this.writeLine) = (options, writeLine);
        Log.Written += OnLog;
        CleanUp();
        GameProgram.OpenContent(TextWriter.Null);
        RandomSource.Shared = new RandomSource(options.Seed);
        if (options.OpensWindow)
            window = new Window("Plumefrolic", options.Width, options.Height) { Draws = options.PictureFolder is null };
        else Screen.SetSize(options.Width, options.Height);
        Input.Device = input;
        QuestManager.ShouldSkipGuides = true; // scenarios don't need them
    }

    /// <summary>A new folder for each run. A scenario that starts the game twice uses the same one again.</summary>
    public string DataFolder { get; } = Directory.CreateTempSubdirectory("plumefrolic-pilot-").FullName;

    /// <summary>Everything that the game has logged as an error. A scenario that ends with errors has failed.</summary>
    public IReadOnlyList<string> Errors => errors;

    /// <summary>Whether one of the lobby's menus is open, completely visible, and can be touched.</summary>
    public static bool IsInLobby => CSceneMgr.Instance.CurrentScene is SceneDemo
        && UIWindowManager.Instance?.CurrentMenuBase is not null && !UIManager.Instance!.IsUITouchBlock
        && UIBackground.Instance is not { IsDissolving: true };

    /// <summary>Removes everything that is left of an earlier game.</summary>
    static void CleanUp()
    {
        CNetwork.Instance.DisconnetServer();
        CPlayerManager.DeleteInGamePlayerAll();
        Loop.Reset();
        Singletons.DeleteAll();
        CSceneMgr.Delete();
        Settings.Current.Flush();
        WriteFaults.TakeFaultyFolder(); // the next game has its own folder, so old faults don't matter
    }

    /// <summary>Ends the game as a player would, so that it can be started again in the same folder.</summary>
    public void Quit()
    {
        Loop.Quit();
        Settings.Current.Save();
        CleanUp();
    }

    /// <summary>Ends the game as a power cut would.</summary>
    public void Kill() => CleanUp();

    /// <summary>Starts a server for the game to log in to. Without one, the game plays alone.</summary>
    /// <param name="contentFolder">The content that the server delivers, if not the game's own.</param>
    /// <param name="accountFolder">The folder with the server's accounts, if other games use them too.</param>
    public void StartServer(TimeProvider? clock = null, string? contentFolder = null, string? accountFolder = null) =>
        server = new LocalServer(accountFolder ?? Path.Combine(DataFolder, "server"), clock, contentFolder);

    /// <summary>Whether this game runs the server that it plays on.</summary>
    public bool HasOwnServer => server is { IsRunningHere: true };

    void OnLog(LogLevel level, string text)
    {
        if (level == LogLevel.Error) errors.Add(text);
        if (level != LogLevel.Info) writeLine($"  {level}: {text}");
    }

    public void Start(string firstScene)
    {
        AppFolders.Pictures = Path.Combine(DataFolder, "Pictures");
        GameProgram.Start(DataFolder, firstScene);
        Step();
    }

    /// <summary>Starts the program and enters the lobby. Without a server, no login is needed.</summary>
    public void EnterLobby()
    {
        Start("Title");
        WaitUntil("the lobby is open", static () => GamePilot.IsInLobby);
    }

    public void Print(string text) => writeLine($"{Clock.Time,8:0.00}  {text}");

    public void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            Loop.Step(FrameTime);
            if (options.FilmInterval > 0f && Clock.Time >= nextFilmTime) TakeFilmPicture();
        }
    }

    void TakeFilmPicture()
    {
        nextFilmTime = Clock.Time + options.FilmInterval;
        TakePicture($"{Clock.Time:0.0}s");
    }

    public void WaitSeconds(float seconds) => Step((int)MathF.Ceiling(seconds / FrameTime));

    /// <summary>Steps until a condition is true, or fails after the given game time.</summary>
    public void WaitUntil(string description, Func<bool> condition, float seconds = 30f)
    {
        WaitSilently(description, condition, seconds);
        Print(description);
    }

    /// <summary>The same without logging.</summary>
    public void WaitSilently(string description, Func<bool> condition, float seconds = 30f)
    {
        for (float end = Clock.Time + seconds; !condition(); Step())
        {
            if (Clock.Time > end)
                throw new PilotException(string.Join('\n',
                    errors.TakeLast(1).Prepend($"{description}: not within {seconds} s, in {Situation}")));
            if (WebDefine.URL_FROM_FTP != "") Thread.Sleep(GetPauseBetweenFrames(end - Clock.Time, seconds)); // a server runs in real time
        }
    }

    /// <summary>Describes where the game is stuck.</summary>
    static string Situation => $"{CSceneMgr.Instance.CurrentScene?.GetType().Name}, "
        + $"{UIWindowManager.Instance?.MostSignificantPopup?.GetType().Name ?? "no popup"}, "
        + $"toast '{UIWindowManager.Instance?.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text}', "
        + $"golfer {CPlayerManager.CurPlayerInstance()?.PlayerState}"
        + (CNetwork.Instance.mSeqProcess.GetCurrentTrigger() is { } step ? $", messages wait for {step.TriggerID[0]}" : "")
        + (IsWaitingForServer ? ", waiting for the server" : "");

    static bool IsWaitingForServer => UIWaitBox.Instance is { Object.Active: true };

    /// <summary>
    /// The milliseconds between two frames. On a busy machine, an answer can take longer than the game's fast clock allows, so the last
    /// quarter of a wait takes at least ten real seconds.
    /// </summary>
    static int GetPauseBetweenFrames(float remainingSeconds, float seconds)
    {
        const float UsualPause = 10f, LastQuarterDuration = 10_000f;
        if (remainingSeconds < seconds / 4f) return (int)MathF.Max(UsualPause, LastQuarterDuration * FrameTime / (seconds / 4f));
        return remainingSeconds < seconds * GetServerSpeedFraction() || IsWaitingForServer ? (int)UsualPause : 1;
    }

    /// <summary>The part of a wait that runs at the server's speed. Balls can fly for a long time without the server.</summary>
    static float GetServerSpeedFraction() => CSceneMgr.Instance.CurrentScene is SceneMainGame ? 0.25f : 0.5f;

    public void Tap(Vector2 pixel)
    {
        input.Tap(pixel);
        while (input.IsBusy) Step();
    }

    /// <summary>
    /// Touches the middle of a button, or of any other object on the screen with this name. "Window/Button" only looks inside the window.
    /// </summary>
    public void Tap(string name)
    {
        string[] path = name.Split('/', 2);
        Transform? transform = SceneObject.Find(path[0])?.Transform;
        if (path.Length > 1) transform = transform?.Object.GetAllInChildren<UIRect>().Find(rect => rect.Object.Name == path[1]);
        if (transform is not UIRect target) throw new PilotException($"There is no '{name}' to touch.");
        Tap(target);
    }

    /// <summary>Confirms a purchase. The question appears in windows with different names.</summary>
    public void ConfirmPurchase() => Tap($"{UIWindowManager.Instance!.GetPopup<UIPopupBuyItem>()!.Object.Name}/OnClickBuy");

    public void Tap(UIRect target)
    {
        WaitSilently($"'{target.Object.Name}' can be touched", () => !IsBlocked(target) && !Pointers.HasJustClicked);
        CloseOfferAbove(target);
        Tap(UISpace.GetCenterPixel(target));
    }

    /// <summary>Goes from the lobby to the first tee of nine holes.</summary>
    public void TeeOff()
    {
        Tap("OnClickTraining");
        WaitSeconds(1f);
        Tap("Course1010");
    }

    /// <summary>Closes an earned offer, which may open at any quiet moment.</summary>
    void CloseOfferAbove(UIRect target)
    {
        while (UIWindowManager.Instance?.MostSignificantPopup is UI_PackagePopup offer
            && !offer.Object.GetAllInChildren<UIRect>().Contains(target))
        {
            offer.OnClose();
            WaitSeconds(0.8f);
        }
    }

    /// <summary>Holds the mouse over an element until its tooltip can be read, takes a picture, and removes the mouse.</summary>
    public void ShowTooltip(UIRect target, string pictureName)
    {
        input.MousePosition = UISpace.GetCenterPixel(target);
        WaitSilently($"'{target.Object.Name}' tells what it is",
            static () => Scenes.FindAll<UIMiniTooltip>().Any(static tip => tip.Object.Active),
            2f);
        Step();
        TakePicture(pictureName);
        input.MousePosition = null;
        Step();
    }

    /// <summary>Nothing can be touched while the game waits for its server, which takes longer on a busy machine.</summary>
    static bool IsBlocked(UIRect target) => IsWaitingForServer
        || UIManager.Instance is { IsUITouchBlock: true } && Pointers.FindTarget(UISpace.GetCenterPixel(target)) is null;

    /// <summary>Touches the text of a teacher or guide, which completes the line or shows the next one.</summary>
    public void ContinueTalk() => Tap("UI_Tutorial_InGame/root");

    /// <summary>
    /// Touches one button after the other, each when the server has answered the last one, and takes pictures of the results.
    /// </summary>
    public void TapInTurn(params ReadOnlySpan<string> names)
    {
        foreach (string name in names)
        {
            Tap(name);
            WaitSeconds(0.3f);
            WaitSilently("the server has answered", static () => !IsWaitingForServer
                && UIManager.Instance is not { IsUITouchBlock: true });
            WaitSeconds(1.1f);
            TakePicture(name.Replace('/', '-'));
        }
    }

    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        input.Drag(from, to, frames);
        while (input.IsBusy) Step();
    }

    public void Press(Key key)
    {
        if (key == Key.Back) WaitSilently("the back key is accepted", static () => !IsWaitingForServer);
        input.Press(key);
        Step();
    }

    /// <summary>Takes a picture, if there is a window and a folder for it.</summary>
    public void TakePicture(string name)
    {
        if (window is null || options.PictureFolder is null) return;
        DrawFrames(3);
        string path = Path.Combine(options.PictureFolder, $"{++pictureCount:00}-{name}.png");
        window.SavePicture(path);
        Print($"picture {path}");
    }

    /// <summary>Frames are usually drawn only for pictures. Use this to measure drawing, or to watch the game.</summary>
    public void DrawFrames(int count)
    {
        window?.Draws = true;
        for (int i = 0; i < count; i++) Loop.Step(FrameTime);
        window?.Draws = options.PictureFolder is null;
    }

    /// <summary>Runs the game in real time, as players see it, until a condition is true.</summary>
    /// <returns>The seconds that this took.</returns>
    public double RunInRealTime(string description, Func<bool> condition)
    {
        const double MaxSeconds = 20;
        double startTime = RealSeconds, lastFrameTime = startTime;
        window?.Draws = true;
        while (!condition())
        {
            if (lastFrameTime - startTime > MaxSeconds) throw new PilotException($"{description}: not within {MaxSeconds} s");
            Thread.Sleep(Math.Max(0, (int)((lastFrameTime + FrameTime / 2f - RealSeconds) * 1000))); // no faster than 60 frames a second
            double now = RealSeconds;
            Loop.Step((float)(now - lastFrameTime));
            lastFrameTime = now;
        }
        window?.Draws = options.PictureFolder is null;
        return lastFrameTime - startTime;
    }

    /// <summary>Real seconds since the pilot was started.</summary>
    public double RealSeconds => watch.Elapsed.TotalSeconds;

    public void Dispose()
    {
        Log.Written -= OnLog;
        CleanUp();
        server?.Dispose();
        WebDefine.InitAutoURL("");
        Input.Device = null;
        QuestManager.ShouldSkipGuides = false;
        window?.Dispose();
        Directory.Delete(DataFolder, recursive: true);
    }
}
