namespace Plumefrolic;

/// <summary>The prizes along a season, for ranked matches and for team matches.</summary>
public sealed class UIProgress : UIMenuBase
{
    public enum eProgressType
    {
        matchProgress = 0,
        teamMatchProgress = 1,
    }

    public UITabs m_Tabs;
    public SceneObject m_Lock;
    public UI_MatchGameSeasonProgress m_Match;
    public UI_TeamMatchGameSeasonProgress m_Team;

    public override Metadata Bookmark => new() { { "progressType", m_Tabs.Current } };

    /// <summary>
    /// The reason why team matches can't be played; null if they can. A player who arrived between two seasons learns of the new one on the
    /// next visit.
    /// </summary>
    static string? TeamBlockReason => !TeamMatchManager.IsModeOpen() ? "TEAM_RANKING_038"
        : TeamMatches.CheckTeamMatchFinishTime() || TeamMatches.ServerInfoData.seasonId == 0 ? "TEAMMATCH_PROGRESS_CLOSE" : null;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Lock.Active = TeamBlockReason is not null;
        m_Tabs.Chosen.Add(Choose);
        Choose((int)(metadata?.Get<object>("progressType") ?? 0));
    }

    void Choose(int tab)
    {
        if (tab == (int)eProgressType.teamMatchProgress && TeamBlockReason is { } reason)
        {
            Windows.ShowInstancePopup(reason);
            tab = (int)eProgressType.matchProgress;
        }
        m_Tabs.Current = tab;
        if (tab == (int)eProgressType.matchProgress) m_Match.Enter();
        else m_Team.OnEnter();
    }
}
