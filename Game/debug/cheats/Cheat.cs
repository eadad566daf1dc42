using System.Reflection;

namespace Q4;

/// <summary>Opens the testers' window with F1 if the game was started in test mode.</summary>
public sealed class Cheat : SingletonMono<Cheat>
{
    SceneObject? m_cheatWindow;

    /// <summary>Set by the program's start option.</summary>
    public static bool IsAllowed { get; set; }

    /// <summary>All cheats by their path in the window.</summary>
    public SortedDictionary<string, CheatInfo> mdicCheat { get; } = new(StringComparer.Ordinal);

    protected override void OnCreated()
    {
        base.OnCreated();
        DebugHook.Instance.Enable();
        FindCheatFunction();
    }

    protected override void OnDestroyed()
    {
        DebugHook.Instance.Disable();
        LogBackupManager.Save(LogManager.Instance.GetPrintMessage());
        base.OnDestroyed();
    }

    protected override void OnFrame()
    {
        if (!InputField.IsAnyFocused && Input.Pressed(Key.P)) Toggle(nameof(LogPrinter));
        if (!InputField.IsAnyFocused && Input.Held(Key.LeftShift) && Input.Pressed(Key.S)) LogManager.Instance.SaveTimeLog();
        if (!Input.Pressed(Key.F1)) return;
        if (m_cheatWindow is { Destroyed: false, Active: true }) CloseCheat();
        else OpenCheat();
    }

    /// <summary>Shows or hides a display over the game.</summary>
    public static void Toggle(string display)
    {
        if (DisplayParent.Object.FindChild(display) is { Active: true } visibleDisplay) visibleDisplay.Active = false;
        else Show(display);
    }

    public static void Show(string display) => CEngine.ShowPrefabUI(DisplayParent, display, PathData.UI_PREFAB_PATH, setactive: true);

    static UIRect DisplayParent => UIManager.Instance!.OverlayCanvasTransform_15!;

    /// <summary>The window lies above everything but system popups, so it works even while scenes or tutorials block input.</summary>
    public void OpenCheat()
    {
        UIRect top = UIManager.Instance!.SystemCanvasTransform;
        m_cheatWindow = CEngine.ShowPrefabUI(top, "UI_CheatWindow", PathData.UI_PREFAB_PATH, setactive: true);
        m_cheatWindow?.Transform.SiblingIndex = 0;
    }

    public void CloseCheat() => m_cheatWindow.SetNullableActive(false);

    void FindCheatFunction()
    {
        foreach (MethodInfo method in typeof(Cheat).Assembly.GetTypes().SelectMany(static type =>
            type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)))
        {
            if (method.GetCustomAttribute<CheatMenuAttribute>() is not { } menu) continue;
            if (method.GetParameters().Any(static parameter => parameter.ParameterType != typeof(string))) continue;
            if (!mdicCheat.TryAdd(menu.mTitle, new CheatInfo(method, menu))) Log.Error($"Duplicate Cheat[{menu.mTitle}]");
        }
    }

    /// <summary>
    /// Runs lines such as "Class;Method;argument,argument". Two slashes start a comment. The script stops at the first error.
    /// </summary>
    /// <returns>Null, or the error.</returns>
    public string? RunTextCheat(string script)
    {
        foreach (string line in script.Split('\n', '!'))
        {
            string[] parts = string.Concat(line.Where(static character => !char.IsWhiteSpace(character))).Split("//")[0].Split(';');
            if (parts.Length is not (2 or 3))
            {
                if (parts is not [""]) Log.Warn($"The script: skipped \"{line}\"");
                continue;
            }
            string call = $"{parts[0]};{parts[1]}";
            if (mdicCheat.Values.FirstOrDefault(cheat => cheat.Call == call) is not { } cheat) return $"There is no {call}.";
            if (cheat.Run(parts.Length == 3 ? parts[2].Split(',') : []) is { } fault) return fault;
        }
        return null;
    }
}
