namespace Plumefrolic;

/// <summary>Lists what each grade brings, the highest on top: at the season's end, or for a hole in one.</summary>
public sealed class UI_MatchModeRewardInfo : UIPopupBase
{
    public Q4Text m_Title;
    public Q4Text m_SeasonLeft;
    public InfinityScrollView m_Rewards;

    SecondTicker ticker;
    eMATCH_REWARD_TYPE kind;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        kind = metadata.Get("REWARD_TYPE", eMATCH_REWARD_TYPE.SEASON);
        m_Title.TextKey = kind == eMATCH_REWARD_TYPE.SEASON ? "MATCH_AT_SEASONS_END" : "MATCH_ACE_BOX";
        Show(fromOwn: true);
    }

    /// <summary>A new season may give the player another grade.</summary>
    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Show(fromOwn: false);
    }

    void Show(bool fromOwn) =>
        m_Rewards.Show([.. Matches.GetRewards(kind).Reverse()], fromOwn ? static reward => reward.grade == Matches.Grade : null, fromOwn);

    protected override void OnFrame()
    {
        if (ticker.HasTicked()) m_SeasonLeft.text = Matches.GetLeftSeasonTime();
    }
}
