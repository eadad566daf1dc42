using System.Globalization;
using System.Numerics;

namespace Plumefrolic;

/// <summary>What a scene can do to the round in which it is played, by the names that scenes use. A new command is a line here.</summary>
public static class DramaCommands
{
    static readonly Dictionary<string, Action<DramaTriggerManager, string[]>> All = new()
    {
        // Pictures
        ["<Cinematic>"] = static (scene, values) => scene.StartCinematic(Number(values, 0), Number(values, 1), Number(values, 2)),
        ["<Cartoon>"] = static (scene, values) => scene.StartCartoon(Text(values, 0)),
        ["<ContinueCartoon>"] = static (scene, values) => scene.ContinueCartoon(Number(values, 0), Text(values, 1)),
        ["<GameShot>"] = static (_, values) => CinematicCameraManager.PlayShotAnimation(Number(values, 0)),
        ["<CameraOn>"] = static (_, values) => CinematicManager.Instance.LoadCinematicCustomCam(Place(values, 0), Place(values, 1)),
        ["<CameraOff>"] = static (_, _) => CinematicManager.Instance.OffCinematicCustomCam(),

        // The golfer
        ["<TShotAnimation>"] = static (_, _) => Golfer?.CinemaIntro(),
        ["<HIDE_INGAME_CHARACTER>"] = static (_, _) => Golfer?.m_sPlayerShaderObject?.SetTransparency(0f),
        ["<SHOW_INGAME_CHARACTER>"] = static (_, _) => Golfer?.MakeOpaque(),
        ["SkillGive"] = static (_, values) => Golfer?.GetSpecialSkill(XMLUtil.StringToEnum(Text(values, 0), SKILL.COUNT), thishole: true),
        ["Mulligan"] = static (_, _) => Golfer?.PlayMulligan(),
        ["<RetryShot>"] = static (_, _) => Golfer?.PlayRetry(showStory: true),

        // The screen
        ["<SHOW_GAME_UI>"] = static (_, _) => CInGameDramaStarter.ShowGameUI(true),
        ["<HIDE_GAME_UI>"] = static (_, _) => CInGameDramaStarter.ShowGameUI(false),
        ["<HoleStartUI>"] = static (_, _) => UIWindowManager.Instance?.InGame?.UIGameBaseActive(true, typeof(UIHoleStart)),
        ["<ClearTalk>"] = static (scene, _) => scene.engine.messageWindow.Clear(),
        ["<Tip>"] = static (scene, values) => scene.engine.messageWindow.TipText(Text(values, 0)),
        ["<StageName>"] = static (_, values) => ShowStageName(Number(values, 0), Number(values, 1), Text(values, 2)),
        ["<InstanceMsg>"] = static (_, values) => UIWindowManager.Instance?.ShowInstancePopupText(CTextData.GetText(Text(values, 0))),
    };

    static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();

    public static bool Has(string name) => All.ContainsKey(name);

    /// <param name="line">The name, then its values with blanks between them.</param>
    public static void Run(DramaTriggerManager scene, string line)
    {
        string[] words = line.Split(' ');
        if (All.TryGetValue(words[0], out Action<DramaTriggerManager, string[]>? command)) command(scene, words[1..]);
        else Log.Error($"No scene can do '{line}'.");
    }

    /// <summary>The chapter's name before its first page, which waits for it.</summary>
    static void ShowStageName(int seconds, int chapter, [TextKey] string name)
    {
        if (UIWindowManager.Instance is { } windows)
            windows.StartRoutine(windows.ShowInstanceStoryPopupRoutine(CTextData.GetText(name), delay: 0f, seconds, isTopAlign: false, chapter));
    }

    static string Text(string[] values, int place) => values.ElementAtOrDefault(place) ?? "";

    /// <summary>0 for what can't be read.</summary>
    static int Number(string[] values, int place) => int.TryParse(Text(values, place), CultureInfo.InvariantCulture, out int number) ? number : 0;

    /// <summary>Written as "1.5,0,-20".</summary>
    static Vector3 Place(string[] values, int place)
    {
        float[] numbers = [.. Text(values, place).Split(',').Select(static part => float.TryParse(part, CultureInfo.InvariantCulture, out float number) ? number : 0f)];
        return numbers is [var x, var y, var z] ? new Vector3(x, y, z) : Vector3.Zero;
    }
}
