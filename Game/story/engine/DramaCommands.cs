using System.Globalization;
using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The commands that a scene can use in a round, by their names in the scenes. A new command only needs another line here.
/// </summary>
public static class DramaCommands
{
    /// <summary>Seconds in which the characters fade out, unless a scene sets the time.</summary>
    const float BlurSeconds = 0.2f;

    /// <summary>Texts, and what goes with them. Only these commands are left out when the player skips a conversation.</summary>
    static readonly Dictionary<string, Action<DramaTriggerManager, string[]>> TextCommands = new()
    {
        ["<GameShot>"] = static (_, values) => CinematicCameraManager.PlayShotAnimation(ReadInt(values, 0)),
        ["<TShotAnimation>"] = static (_, _) => Golfer?.Cinema.CinemaIntro(),
        ["BgBlur"] = static (scene, values) =>
            scene.engine.ShowBlurredPicture(ReadText(values, 0), values.Length > 1 ? ParseFloat(values[1]) : BlurSeconds),
        ["<Tip>"] = static (scene, values) => scene.engine.messageWindow.TipText(ReadText(values, 0)),
        ["<Narration>"] = static (scene, values) => scene.engine.messageWindow.TransitionText(ReadText(values, 0)),
        ["<StageName>"] = static (scene, values) =>
            scene.ShowStageName(ParseFloat(ReadText(values, 0)), ReadInt(values, 1), ReadText(values, 2)),
        ["<StageBg>"] = static (scene, values) => scene.ShowStageName(seconds: 0, chapter: 0, ReadText(values, 0)),
        ["<InstanceMsg>"] = static (_, values) => UIWindowManager.Instance?.ShowInstancePopupText(CTextData.GetText(ReadText(values, 0))),
    };

    /// <summary>All other commands, which are carried out even if the player skips the conversation.</summary>
    static readonly Dictionary<string, Action<DramaTriggerManager, string[]>> ActionCommands = new()
    {
        // Pictures, which end the skipping of a conversation
        ["<Cinematic>"] = static (scene, values) => scene.StartCinematic(ReadInt(values, 0), ReadInt(values, 1), ReadInt(values, 2)),
        ["<Cartoon>"] = static (scene, values) => scene.StartCartoon(ReadText(values, 0), XMLUtil.ParseBool(ReadText(values, 1))),
        ["<ContinueCartoon>"] = static (scene, values) => scene.ContinueCartoon(ReadInt(values, 0), ReadText(values, 1)),
        ["<MovieFilePlay>"] = static (scene, values) => scene.StartMovieFile(ReadText(values, 0), ParseFloat(ReadText(values, 1))),

        // The view
        ["<CameraOn>"] = static (_, values) => CinematicManager.Instance.LoadCinematicCustomCam(ReadPoint(values, 0), ReadPoint(values, 1)),
        ["<CameraOff>"] = static (_, _) => CinematicManager.Instance.OffCinematicCustomCam(),

        // The golfer
        ["<HIDE_INGAME_CHARACTER>"] = static (_, _) => Golfer?.m_sPlayerShaderObject?.SetTransparency(0f),
        ["<SHOW_INGAME_CHARACTER>"] = static (_, _) => Golfer?.MakeOpaque(),
        ["SkillGive"] = static (_, values) =>
            Golfer?.GetSpecialSkill(XMLUtil.StringToEnum(ReadText(values, 0), SKILL.COUNT), thishole: true),
        ["Mulligan"] = static (_, _) => Golfer?.PlayMulligan(),
        ["<RetryShot>"] = static (_, _) => Golfer?.PlayRetry(showStory: true),
        ["<GoToTee>"] = static (_, values) => Golfer?.Cinema.GoToTee(ReadInt(values, 0)),
        ["EquipItem"] = static (_, values) => Equip(ReadInt(values, 0)),

        // The course
        ["<StartLine>"] = static (_, values) => CGuideLine.Instance?.DrawMesh(ReadPoint(values, 0), ReadPoint(values, 1)),
        ["<ClearLine>"] = static (_, _) => CGuideLine.Instance?.ClearMesh(),

        // The screen
        ["<SHOW_GAME_UI>"] = static (_, _) => CInGameDramaStarter.ShowGameUI(true),
        ["<HIDE_GAME_UI>"] = static (_, _) => CInGameDramaStarter.ShowGameUI(false),
        ["<HoleStartUI>"] = static (_, _) => UIWindowManager.Instance?.InGame?.UIGameBaseActive(true, typeof(UIHoleStart)),
        ["<ClearTalk>"] = static (scene, _) => scene.engine.messageWindow.Clear(),
        ["<ShotButtonUnlock>"] = static (_, _) => MessageQueue.SendEvent("ShotButtonUnLock"),

        // The scene itself
        ["SkipStop"] = static (scene, _) => scene.engine.IsSkipping = false,
        ["InGameEventEnd"] = static (_, _) => CInGameDramaStarter.Instance?.EndDrama(),
        ["DramaTutorialEnd"] = static (_, _) => CInGameDramaStarter.Instance?.EndDrama(),
    };

    static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();

    public static bool Has(string name) => TextCommands.ContainsKey(name) || ActionCommands.ContainsKey(name) || MessageQueue.IsEvent(name);

    /// <param name="line">The name, followed by its values, separated by blanks. Any other name is sent as an event.</param>
    public static void Run(DramaTriggerManager scene, string line)
    {
        string[] parts = line.Split(' ');
        if (TextCommands.TryGetValue(parts[0], out Action<DramaTriggerManager, string[]>? textCommand))
        {
            if (!scene.engine.IsSkipping) textCommand(scene, parts[1..]);
        }
        else if (ActionCommands.TryGetValue(parts[0], out Action<DramaTriggerManager, string[]>? command)) command(scene, parts[1..]);
        else MessageQueue.SendEvent(parts[0], parts[1..]);
    }

    /// <summary>Equips the golfer with a piece of the player's gear, as soon as the server agrees.</summary>
    static void Equip(int itemId)
    {
        InventoryManager inventory = Inventory;
        if (Golfer is not { m_bMyPlayer: true } golfer || inventory.GetHaveItemByTableId(itemId) is not { itemInfo: var item } ownedItem
            || !item.IsGear()) return;
        GEAR_SIMPLE_INFO gear = inventory.GetSimpleGearInfo(ownedItem.server_idx);
        Network.GAME_REQ_EQUIP_GEAR(golfer.mCharType, gear.gearType, gear.itemUniqueId);
    }

    static string ReadText(string[] values, int index) => values.ElementAtOrDefault(index) ?? "";

    /// <summary>0 for an invalid number.</summary>
    static int ReadInt(string[] values, int index) =>
        int.TryParse(ReadText(values, index), CultureInfo.InvariantCulture, out int number) ? number : 0;

    static float ParseFloat(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : 0f;

    /// <summary>Reads a position such as "1.5,0,-20", with or without parentheses.</summary>
    static Vector3 ReadPoint(string[] values, int index)
    {
        float[] numbers = [.. ReadText(values, index).Trim('(', ')').Split(',').Select(ParseFloat)];
        return numbers is [var x, var y, var z] ? new Vector3(x, y, z) : Vector3.Zero;
    }
}
