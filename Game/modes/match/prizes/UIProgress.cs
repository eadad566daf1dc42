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

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Tabs.Current = (int)metadata.Get("progressType", eProgressType.matchProgress);
        m_Match.Enter();
    }

    /// <summary>A new season has begun.</summary>
    public override void ChangedData(Metadata? metadata)
    {
        base.ChangedData(metadata);
        if (metadata?.Get<object>("OnGameNotMatchNewSeason") is true) m_Match.Enter();
    }
}
