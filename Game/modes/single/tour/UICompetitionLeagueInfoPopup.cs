namespace Plumefrolic;

/// <summary>All tiers of the tours, the highest on top. It opens at the player's own.</summary>
public sealed class UICompetitionLeagueInfoPopup : UIPopupBase
{
    public ScrollView mScrollRect;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        List<CCompetitionCourseInfo> tiers = [.. CCompetitionManager.Instance.CourseInfoList.Reverse()];
        List<UICompetitionLeagueInfoSlot> rows = UIUtil.ResizeChildren<UICompetitionLeagueInfoSlot>(mScrollRect.Content, tiers.Count);
        for (int i = 0; i < tiers.Count; i++) rows[i].Init(tiers[i]);
        StartRoutine(UICompetitionUtil.ScrollTo(mScrollRect, rows.FindIndex(static row => row.mMyGrade.Active), tiers.Count));
    }
}
