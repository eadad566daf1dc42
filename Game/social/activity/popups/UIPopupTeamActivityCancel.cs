/*
 * Shows the reward at stake and a countdown for work that is still going on. OnEnter takes the
 * place from the reward's job, and the countdown, the closing check and the cancel request all use
 * that place.
 */
namespace Plumefrolic;

/// <summary>Asks before golfers are called back early, and shows the reward that would be lost.</summary>
public sealed class UIPopupTeamActivityCancel : UIPopupBase
{
    public UIRect m_rewards;
    public Image m_rewardRankBox;
    public Q4Text m_rankText;
    public Q4Text m_remainingTimeText;

    eCAMPUS_PLACE PlaceType;
    SecondTicker ticker;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (metadata?.Get<TeamActivityReward>(nameof(TeamActivityReward)) is not { } reward) return;
        PlaceType = Campus.GetPlaceOfActivityId(reward.m_activityId);
        reward.ShowIn(m_rewards);
        // Grades start at 0 but the pictures at 01, so grade 0 uses 01 and grade 3 uses 04.
        UIUtil.ChangeSprite(PathData.IMAGE_TEAM_ACTIVITY_PATH, $"BOX_TEAMACTIVITY_BOX_{(int)reward.m_activityRank + 1:00}",
            m_rewardRankBox);
        m_rankText.text = CTextData.GetTextFormat("CAMPUS_GOING", CampusRewards.GetGradeName(reward.m_activityRank));
        ShowTime();
    }

    /// <summary>Closes when the golfers are back, or done.</summary>
    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        if (Campus.GetActivityState(PlaceType) != eACTIVITY_STATE.ACTIVITY) OnClose();
    }

    protected override void OnFrame()
    {
        if (ticker.HasTicked()) ShowTime();
    }

    /// <summary>
    /// Without state info the countdown shows the default time, zero.
    /// </summary>
    void ShowTime() => m_remainingTimeText.text = CTextData.GetTextFormat("CAMPUS_CALL_BACK_TEXT",
        TimeManager.GetRemainTimeString(Campus.GetActivityStateInfo(PlaceType)?.TimeLeft ?? default, eTIME_FORMAT.TYPE_COLON));

    /// <summary>
    /// Doesn't close the window itself: RefreshRender does so once the state is no longer ACTIVITY.
    /// </summary>
    public void OnClickCancel() => Network.GAME_REQ_CAMPUS_ACTIVITY_FINISH(PlaceType, isCancel: true).Await();
}
