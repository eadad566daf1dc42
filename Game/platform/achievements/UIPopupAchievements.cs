namespace Plumefrolic;

/// <summary>Lists all achievements with the player's progress.</summary>
public sealed class UIPopupAchievements : UIPopupBase
{
    /// <summary>Contains the achievements; the first one is the template.</summary>
    public SceneObject m_List;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        ShowAchievements();
        DeviceAchievements.Synchronize(() =>
        {
            if (!Object.Destroyed) ShowAchievements();
        });
    }

    void ShowAchievements()
    {
        GooglePGSAchievementData[] achievements = [.. VexaSocialManager.Instance.Achievements.Values.OrderBy(static row => row.sequence)];
        List<UIAchievement> rows = UIUtil.ResizeChildren<UIAchievement>(m_List.Transform, achievements.Length);
        for (int i = 0; i < achievements.Length; i++) rows[i].Show(achievements[i], VexaSocialManager.GetSteps(achievements[i]));
    }

    void OnClickClose() => OnClose();
}
