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
    public UI_MatchGameSeasonProgress m_Match;
    public UI_TeamMatchGameSeasonProgress m_Team;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Tabs.Chosen.Add(tab => Select((eProgressType)tab));
        Select(metadata.Get("progressType", eProgressType.matchProgress));
    }

    /// <summary>Without team matches, or while their season is reckoned up, there is no way to show.</summary>
    void Select(eProgressType type)
    {
        string? closed = type != eProgressType.teamMatchProgress ? null : !TeamMatchManager.IsModeOpen() ? "TEAM_RANKING_038"
            : TeamMatchManager.Instance.CheckTeamMatchFinishTime() ? "TEAMMATCH_PROGRESS_CLOSE" : null;
        if (closed is not null)
        {
            UIWindowManager.Instance?.ShowInstancePopup(closed);
            type = eProgressType.matchProgress;
        }
        m_Tabs.Current = (int)type;
        (m_Match.Object.Active, m_Team.Object.Active) = (type == eProgressType.matchProgress, type == eProgressType.teamMatchProgress);
        if (m_Team.Object.Active) m_Team.OnEnter();
        else m_Match.Enter();
    }

    /// <summary>A new season has begun.</summary>
    public override void ChangedData(Metadata? metadata)
    {
        base.ChangedData(metadata);
        if (metadata?.Get<object>("OnGameNotMatchNewSeason") is true) m_Match.Enter();
    }
}
