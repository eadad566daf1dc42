using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>All achievements, and how far the player is with each.</summary>
public sealed class UIPopupAchievements : UIPopupBase
{
    /// <summary>Holds the achievements; the first one is the pattern.</summary>
    public SceneObject m_List;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Fill(VexaSocialManager.StepsOf);
        string path = WebPacketProtocolClient.Path("achievements", Login.playerID);
        Web.ADDPackectProcess(new WebPacketProtocolClient(path)
        {
            bShowErrWnd = false, bErrSkip = true,
            onAnsCallback = answer =>
            {
                if (Object.Destroyed || answer is not JsonObject steps) return;
                int Known(GooglePGSAchievementData achievement) => (int?)steps[$"{(int)achievement.nameKey}"] ?? 0;
                DeviceAchievements.CatchUp(Known);
                Fill(achievement => Math.Max(Known(achievement), VexaSocialManager.StepsOf(achievement)));
            },
        });
    }

    void Fill(Func<GooglePGSAchievementData, int> steps)
    {
        GooglePGSAchievementData[] all = [.. VexaSocialManager.Instance.Achievements.Values.OrderBy(static row => row.sequence)];
        List<UIAchievement> rows = UIUtil.ResizeChildren<UIAchievement>(m_List.Transform, all.Length);
        for (int i = 0; i < all.Length; i++) rows[i].Show(all[i], steps(all[i]));
    }

    void OnClickClose() => OnClose();
}
