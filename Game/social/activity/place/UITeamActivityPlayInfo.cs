/*
 * Shows the work going on in a place, with its grade, remaining time and progress. Show sets what
 * stays fixed and then calls Refresh, which reads the state again and is repeated on each tick, so
 * the view turns to "done" by itself. Both methods need state info for the place and fail without
 * it. The buttons lead to the cancel window or send the finish request.
 */
namespace Plumefrolic;

/// <summary>Golfers at work: the remaining time, and the result when they are done.</summary>
public sealed class UITeamActivityPlayInfo : Component, IRefreshable
{
    public UIRect m_View;
    public Q4Text m_titleText;
    public Q4Text m_rankText;
    public Q4Text m_remainingTimeText;
    public Slider m_Progress;
    public SceneObject m_cancelActivityButton;
    public Q4Button m_completeActivityButton;

    TeamActivity CurrentTeamActivity;
    SecondTicker ticker;

    public void Show(TeamActivity activity)
    {
        CurrentTeamActivity = activity;
        TeamActivity2DStateMachine.ShowIn(m_View, activity.m_activityPlaceType);
        m_titleText.TextKey = activity.m_activityName;
        m_rankText.text =
            CTextData.GetTextFormat("CAMPUS_GOING",
                CampusRewards.GetGradeName(Campus.GetActivityStateInfo(activity.m_activityPlaceType)!.ActivityRank));
        Refresh();
    }

    public void Refresh()
    {
        TeamActivityStateInfo stateInfo = Campus.GetActivityStateInfo(CurrentTeamActivity.m_activityPlaceType)!;
        bool isDone = stateInfo.ActivityState == eACTIVITY_STATE.COMPLETE;
        m_remainingTimeText.text = isDone ? CTextData.GetText("CAMPUS_DONE")
            : TimeManager.GetRemainTimeString(stateInfo.TimeLeft, eTIME_FORMAT.TYPE_COLON);
        m_Progress.SetQuietly(stateInfo.Progress);
        m_cancelActivityButton.Active = !isDone;
        // Refresh overwrites this flag on each tick, so disabling the button for the request
        // wouldn't last. The comparison with CurrentReqRewardPlaceType keeps it off while that
        // names this place.
        m_completeActivityButton.Interactable = isDone && Campus.CurrentReqRewardPlaceType != stateInfo.PlaceType;
    }

    protected override void OnFrame()
    {
        if (ticker.HasTicked()) Refresh();
    }

    public void OnClickCancelActivity()
    {
        // Without reward data for the work no window opens.
        if (Campus.GetOnGoingTeamActivityRewardData(CurrentTeamActivity.m_activityPlaceType) is { } reward)
            UIWindowManager.Instance?.ShowPopupTeamActivityCancel(reward);
    }

    /// <summary>
    /// Uses the same request as calling golfers back, told apart by isCancel.
    /// </summary>
    public void OnClickCompleteActivity() =>
        Network.GAME_REQ_CAMPUS_ACTIVITY_FINISH(CurrentTeamActivity.m_activityPlaceType, isCancel: false)
        .AwaitWithButtonDisabled(m_completeActivityButton, static () => { });
}
