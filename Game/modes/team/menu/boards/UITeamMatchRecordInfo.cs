/*
 * Requests up to 50 of the season's matches when the popup opens, and fills the list when the
 * answer arrives. Meanwhile the ticker keeps the season's remaining time up to date.
 */
namespace Plumefrolic;

/// <summary>The season's matches, the latest first.</summary>
public sealed class UITeamMatchRecordInfo : UIPopupBase
{
    const int MaxRecords = 50;

    public InfinityScrollView m_recordRoot;
    public SceneObject m_recordEmpty;
    public Q4Text m_seasonTimer;

    SecondTicker ticker;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        // Until the answer arrives, it isn't known whether there are matches, so the note stays
        // hidden.
        m_recordEmpty.Active = false;
        m_recordRoot.Show<TeamMatchRecordInfo>([]);
        Web.GAME_REQ_TEAMMATCH_PLAY_RECORD_LIST(TeamMatches.Data.SeasonId, MaxRecords, answer =>
        {
            // The popup may be gone by the time the answer arrives.
            if (this == null) return;
            List<TeamMatchRecordInfo> matches = TeamMatchRecordInfo.Parse(answer);
            m_recordEmpty.Active = matches.Count == 0;
            m_recordRoot.Show(matches);
        });
    }

    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        m_seasonTimer.text = TeamMatchManager.GetTeamMatchRemainTimeText(TeamMatches.GetTeamMatchSeasonTime(false));
    }
}
