namespace Plumefrolic;

/// <summary>All tiers of the tours, the highest on top. It opens at the player's own.</summary>
public sealed class UICompetitionLeagueInfoPopup : UIPopupBase
{
    public InfinityScrollView mScrollRect;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        mScrollRect.Show([.. Tour.CourseInfoList.Reverse()], UICompetitionLeagueInfoSlot.IsOwn);
    }
}
