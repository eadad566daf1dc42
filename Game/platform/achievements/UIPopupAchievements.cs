namespace Plumefrolic;

/// <summary>Lists all achievements with the player's progress.</summary>
public sealed class UIPopupAchievements : UIPopupBase
{
    /// <summary>Contains the achievements; the first one is the template.</summary>
    public SceneObject m_List;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Fill();
        DeviceAchievements.Exchange(() =>
        {
            if (!Object.Destroyed) Fill();
        });
    }

    void Fill()
    {
        GooglePGSAchievementData[] all = [.. VexaSocialManager.Instance.Achievements.Values.OrderBy(static row => row.sequence)];
        List<UIAchievement> rows = UIUtil.ResizeChildren<UIAchievement>(m_List.Transform, all.Length);
        for (int i = 0; i < all.Length; i++) rows[i].Show(all[i], VexaSocialManager.StepsOf(all[i]));
    }

    void OnClickClose() => OnClose();
}
