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

    /// <summary>Tells the server what it has never heard of, because it couldn't be reached at the time.</summary>
    /// <param name="known">The steps that it knows.</param>
    public static void CatchUp(Func<GooglePGSAchievementData, int> known)
    {
        foreach (GooglePGSAchievementData achievement in All)
            if (VexaSocialManager.StepsOf(achievement) - known(achievement) is > 0 and var missing) Keep(achievement, missing);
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
