using System.Collections;

namespace Plumefrolic;

/// <summary>The testers' window: cheats in folders, the parameters of the chosen one, and the log.</summary>
public sealed partial class CheatWindow : Component
{
    const string GOTO_UP = "..";

    public Q4Text m_Folder;
    public Q4Text m_memoryText;

    /// <summary>How the sun's shadows are drawn; empty outside of a round.</summary>
    public Q4Text infoText;

    /// <summary>Holds the buttons of a folder; the first one is the template.</summary>
    public SceneObject m_Commands;

    /// <summary>Holds a field for each parameter; the first one is the template.</summary>
    public SceneObject m_Params;
    public Q4Button m_Run;
    public Q4Text m_RunText;

    /// <summary>A script of several cheats, used when none is chosen.</summary>
    public Q4InputField m_Script;

    CheatInfo? mCurCheat;

    static SortedDictionary<string, CheatInfo> KnownCheats => Cheat.Instance!.mdicCheat;

    protected override void OnEnabled()
    {
        SetTabState(m_eTabState);
        OpenDirectory("");
        StartRoutine(ShowMemory());
    }

    IEnumerator ShowMemory()
    {
        while (true)
        {
            float usedKilobytes = MemorySize.UsedMemorySize;
            m_memoryText.text = $"{MathF.Round(usedKilobytes)} kbytes, {MathF.Round(usedKilobytes / 1024f)} mbytes";
            infoText.text = RoundCamera.MainCamera is { ShadowDetail: var (texels, reach, bias) }
                ? $"shadow type : {Options.PlayerShadowType}, shadowResolution : {texels}, reach : {reach:0.#}, shadowBias : {bias}" : "";
            yield return Wait.RealSeconds(1f);
        }
    }

    void OpenDirectory(string path)
    {
        m_Folder.text = path == "" ? "/" : path;
        string prefix = path == "" ? "" : path + "/";
        List<string> names = [.. KnownCheats.Keys.Where(key => key.StartsWith(prefix, StringComparison.Ordinal))
            .Select(key => key[prefix.Length..].Split('/')[0]).Distinct()];
        if (path != "") names.Insert(0, GOTO_UP);
        List<CheatBtn> buttons = UIUtil.ResizeChildren<CheatBtn>(m_Commands.Transform, names.Count);
        for (int i = 0; i < names.Count; i++)
        {
            string name = names[i], targetPath = name == GOTO_UP ? path[..Math.Max(path.LastIndexOf('/'), 0)] : prefix + name;
            buttons[i].SetInfo(name,
                KnownCheats.TryGetValue(targetPath, out CheatInfo? cheat) ? () => Choose(cheat) : () => OpenDirectory(targetPath));
        }
        Choose(null);
    }

    /// <summary>Choosing the same cheat again keeps the parameters already entered.</summary>
    void Choose(CheatInfo? cheat)
    {
        m_Script.Object.Active = cheat is null;
        m_RunText.text = cheat is null ? "Run the script" : $"Run: {cheat.mMenu.mTitle.Split('/')[^1]}";
        List<CheatParam> fields = UIUtil.ResizeChildren<CheatParam>(m_Params.Transform, cheat?.Parameters.Count ?? 0);
        for (int i = 0; cheat is not null && cheat != mCurCheat && i < cheat.Parameters.Count; i++)
            fields[i].SetMethod(cheat.Parameters[i], cheat.mMenu.Help);
        mCurCheat = cheat;
    }

    /// <summary>If a cheat fails, its input stays so that it can be corrected.</summary>
    public void RunCheat()
    {
        if (mCurCheat is not { } cheat)
        {
            if (Cheat.Instance!.RunTextCheat(m_Script.Content) is { } scriptError)
            {
                Log.Error($"The script failed: {scriptError}");
                return;
            }
            Log.Info("The script: done");
            OpenDirectory("");
            return;
        }
        string[] arguments = [.. m_Params.GetAllInChildren<CheatParam>().Take(cheat.Parameters.Count)
            .Select(static field => field.m_Input.Content)];
        if (cheat.Run(arguments) is { } error)
        {
            Log.Error($"{cheat.mMenu.mTitle}: {error}");
            return;
        }
        Log.Info($"{cheat.mMenu.mTitle}: done. In scripts: {cheat.Call}");
        Choose(null);
    }

    public void Hide() => Object.Active = false;
}
