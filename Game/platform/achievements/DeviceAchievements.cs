using System.Text.Json.Nodes;

namespace vexa;

/// <summary>Without a platform, the game's own server keeps the achievements, and the game shows them.</summary>
static class DeviceAchievements
{
    static IEnumerable<GooglePGSAchievementData> All => VexaSocialManager.Instance.Achievements.Values;

    public static void Unlock(string id)
    {
        if (All.FirstOrDefault(row => row.strPID == id) is not { } achievement) return;
        Keep(achievement, achievement.completeCount);
        UIWindowManager.Instance?.ShowInstancePopupText(CTextData.GetTextFormat("ACHIEVEMENT_DONE", achievement.Name));
    }

    public static void Increment(string id, int steps)
    {
        if (All.FirstOrDefault(row => row.strPID == id) is { } achievement) Keep(achievement, steps);
    }

    static void Keep(GooglePGSAchievementData achievement, int steps) =>
        Web.ADDPackectProcess(new WebPacketProtocolClient("achievements")
        {
            postJsonData = new JsonObject
            {
                ["player"] = Login.playerID, ["did"] = Login.did,
                ["achievement"] = (int)achievement.nameKey, ["steps"] = steps,
            },
            bShowErrWnd = false, bErrSkip = true, bUIloadingHide = true,
        });

    public static void Show()
    {
        if (Login.teamName == "") UIWindowManager.Instance?.ShowInstancePopup("ACHIEVEMENT_NOBODY");
        else UIWindowManager.Instance?.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UIPopupAchievements));
    }
}
