namespace Plumefrolic;

/// <summary>Golfers at work: how long it takes yet, and what they have done when it is over.</summary>
public sealed class UITeamActivityPlayInfo : Component
{
    public UIRect m_View;
    public Q4Text m_titleText;
    public Q4Text m_rankText;
    public Q4Text m_remainingTimeText;
    public Slider m_Progress;
    public SceneObject m_cancelActivityButton;
    public Q4Button m_completeActivityButton;

    TeamActivity CurrentTeamActivity;

    protected override void OnEnabled() => Campus.OnUpdateRemainingTimeCallback += OnRemainingTimeUpdate;

    protected override void OnDisabled() => Campus.OnUpdateRemainingTimeCallback -= OnRemainingTimeUpdate;

    public void Show(TeamActivity activity)
    {
        CurrentTeamActivity = activity;
        TeamActivity2DStateMachine.ShowIn(m_View, activity.m_activityPlaceType);
        m_titleText.TextKey = activity.m_activityName;
        m_rankText.text = CTextData.GetTextFormat("CAMPUS_GOING", CampusRewards.NameOf(Campus.GetActivityStateInfo(activity.m_activityPlaceType)!.ActivityRank));
        Campus.UpdateActivities();
    }

    void OnRemainingTimeUpdate(eCAMPUS_PLACE place, int activity, TimeSpan left, float progress)
    {
        if (activity != CurrentTeamActivity?.m_activityId) return;
        bool isDone = Campus.GetActivityState(place) == eACTIVITY_STATE.COMPLETE;
        m_remainingTimeText.text = isDone ? CTextData.GetText("CAMPUS_DONE") : TimeManager.GetRemainTimeString(left, eTIME_FORMAT.TYPE_COLON);
        m_Progress.SetQuietly(progress);
        m_cancelActivityButton.Active = !isDone;
        m_completeActivityButton.Interactable = isDone && Campus.CurrentReqRewardPlaceType != place;
    }

    public void OnClickCancelActivity()
    {
        if (Campus.GetOnGoingTeamActivityRewardData(CurrentTeamActivity.m_activityPlaceType) is { } reward)
            UIWindowManager.Instance?.ShowPopupTeamActivityCancel(reward);
    }

    public void OnClickCompleteActivity() => Network.GAME_REQ_CAMPUS_ACTIVITY_FINISH(CurrentTeamActivity.m_activityPlaceType, isCancel: false)
        .AskOnce(m_completeActivityButton, static () => { });
}
