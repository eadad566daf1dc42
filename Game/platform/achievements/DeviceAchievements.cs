using System.Text.Json.Nodes;

namespace vexa;

/// <summary>The achievements on a device without a platform: the game's server stores them, and the game shows them.</summary>
static class DeviceAchievements
{
    static IEnumerable<GooglePGSAchievementData> All => VexaSocialManager.Instance.Achievements.Values;

    /// <summary>The last message, and the frame in which it was shown. Every game counts its frames from 0.</summary>
    static (VexaSocialManager? Game, int Frame, string Text) shown;

    public static void Unlock(string id)
    {
        if (All.FirstOrDefault(row => row.strPID == id) is not { } achievement) return;
        Keep(achievement);
        string text = CTextData.GetTextFormat("ACHIEVEMENT_DONE", achievement.Name);
        // one stroke can complete several, and each toast replaces the previous one
        bool isNext = (shown.Game, shown.Frame) == (VexaSocialManager.Instance, Clock.Frame);
        shown = (VexaSocialManager.Instance, Clock.Frame, isNext ? $"{shown.Text}\n{text}" : text);
        UIWindowManager.Instance?.ShowInstancePopupText(shown.Text);
    }

    public static void Increment(string id)
    {
        if (All.FirstOrDefault(row => row.strPID == id) is { } achievement) Keep(achievement);
    }

    /// <summary>Synchronises the progress with the server: each side gets what it has missed.</summary>
    /// <param name="done">Not called if the server doesn't answer.</param>
    public static void Exchange(Action done)
    {
        long player = Login.playerID;
        Web.ADDPackectProcess(new WebPacketProtocolClient(WebPacketProtocolClient.Path("achievements", player))
        {
            bShowErrWnd = false, bErrSkip = true, bUIloadingHide = true,
            onAnsCallback = answer =>
            {
                if (answer is not JsonObject known || Login.playerID != player) return; // another player may have logged in since
                foreach (GooglePGSAchievementData achievement in All)
                    Exchange(achievement, (int?)known[$"{(int)achievement.nameKey}"] ?? 0);
                done();
            },
        });
    }

    static void Exchange(GooglePGSAchievementData achievement, int known)
    {
        int counted = VexaSocialManager.StepsOf(achievement);
        if (counted > known) Keep(achievement);
        if (counted < known) VexaSocialManager.SetSteps(achievement, known);
    }

    /// <summary>Sends the total progress instead of a single step, because a request may arrive twice or not at all.</summary>
    static void Keep(GooglePGSAchievementData achievement) =>
        Web.ADDPackectProcess(new WebPacketProtocolClient("achievements")
        {
            postJsonData = new JsonObject
            {
                ["player"] = Login.playerID, ["did"] = Login.did,
                ["achievement"] = (int)achievement.nameKey, ["total"] = VexaSocialManager.StepsOf(achievement),
            },
            bShowErrWnd = false, bErrSkip = true, bUIloadingHide = true,
        });

    public static void Show()
    {
        if (UIWindowManager.Instance is not { } windows) return;
        if (Login.teamName == "") windows.ShowInstancePopup("ACHIEVEMENT_NOBODY");
        else windows.ShowPopup(PathData.UI_PREFAB_PATH, nameof(UIPopupAchievements), null,
            windows.GetLayerAboveOpener(UIWindowBase.EnumUIWindowType.menuPopup));
    }
}
