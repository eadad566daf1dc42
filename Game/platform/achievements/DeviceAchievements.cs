using System.Text.Json.Nodes;

namespace vexa;

/// <summary>The achievements on a device without a platform: the game's server stores them, and the game shows them.</summary>
static class DeviceAchievements
{
    static IEnumerable<GooglePGSAchievementData> All => VexaSocialManager.Instance.Achievements.Values;

    /// <summary>The last message, and the frame in which it was shown. Every game counts its frames from 0.</summary>
    static (VexaSocialManager? Game, int Frame, string Text) lastToast;

    public static void Unlock(string id)
    {
        if (All.FirstOrDefault(row => row.strPID == id) is not { } achievement) return;
        SendProgress(achievement);
        string text = CTextData.GetTextFormat("ACHIEVEMENT_DONE", achievement.Name);
        // one stroke can complete several, and each toast replaces the previous one
        bool isSameFrame = (lastToast.Game, lastToast.Frame) == (VexaSocialManager.Instance, Clock.Frame);
        lastToast = (VexaSocialManager.Instance, Clock.Frame, isSameFrame ? $"{lastToast.Text}\n{text}" : text);
        UIWindowManager.Instance?.ShowInstancePopupText(lastToast.Text);
    }

    public static void Increment(string id)
    {
        if (All.FirstOrDefault(row => row.strPID == id) is { } achievement) SendProgress(achievement);
    }

    /// <summary>Synchronises the progress with the server: each side gets what it has missed.</summary>
    /// <param name="onDone">Not called if the server doesn't answer.</param>
    public static void Synchronize(Action onDone)
    {
        long player = Login.playerID;
        Web.ADDPackectProcess(new WebPacketProtocolClient(WebPacketProtocolClient.Path("achievements", player))
        {
            bShowErrWnd = false, bErrSkip = true, bUIloadingHide = true,
            onAnsCallback = answer =>
            {
                if (answer is not JsonObject serverProgress || Login.playerID != player) return; // another player may have logged in since
                foreach (GooglePGSAchievementData achievement in All)
                    Synchronize(achievement, (int?)serverProgress[$"{(int)achievement.nameKey}"] ?? 0);
                onDone();
            },
        });
    }

    static void Synchronize(GooglePGSAchievementData achievement, int serverSteps)
    {
        int localSteps = VexaSocialManager.GetSteps(achievement);
        if (localSteps > serverSteps) SendProgress(achievement);
        if (localSteps < serverSteps) VexaSocialManager.SetSteps(achievement, serverSteps);
    }

    /// <summary>Sends the total progress instead of a single step, because a request may arrive twice or not at all.</summary>
    static void SendProgress(GooglePGSAchievementData achievement) =>
        Web.ADDPackectProcess(new WebPacketProtocolClient("achievements")
        {
            postJsonData = new JsonObject
            {
                ["player"] = Login.playerID, ["did"] = Login.did,
                ["achievement"] = (int)achievement.nameKey, ["total"] = VexaSocialManager.GetSteps(achievement),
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
