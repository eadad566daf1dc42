/*
 * Shows one job of a place as open, locked or ready to be opened, with a progress bar while
 * golfers work on it. SetData stores the job and calls Refresh, which redraws everything; between
 * refreshes OnFrame updates just the progress. OnClick reports an open job through the callback
 * and sends a locked one to the unlock window or a message. When that window reports success,
 * OnOpened chooses the job at once.
 */
namespace Plumefrolic;

/// <summary>A job in the list of its place.</summary>
public sealed class UITeamActivityItem : Component, IRefreshable
{
    static readonly Color Pale = new(1f, 1f, 1f, 0.4f);

    public SceneObject m_unlockSelectBG;
    public Image m_unlockIconImage;
    public Q4Text m_unlockLevelText;
    public SceneObject m_lockObjectRoot;

    /// <summary>Glows around a job that can be opened now.</summary>
    public SceneObject m_unlockEffectObject;
    public Slider m_activitySlider;

    /// <summary>The mark on finished work.</summary>
    public SceneObject m_completeObject;
    public TickerView m_ticker;

    Action<UITeamActivityItem> onClicked;
    SecondTicker ticker;

    public TeamActivity Activity { get; private set; }

    public int ActivityId => Activity.m_activityId;

    /// <summary>
    /// A job that is ready to be opened still counts as locked until its state is UNLOCKED.
    /// </summary>
    public bool IsLock => Campus.GetUnlockStateForActivity(ActivityId) != eUNLOCK_STATE.UNLOCKED;

    public bool IsSelected { get => m_unlockSelectBG.Active; set => m_unlockSelectBG.Active = value; }

    /// <param name="callback">Called when the player chooses the job, which is only possible for open ones.</param>
    public void SetData(TeamActivity activity, Action<UITeamActivityItem> callback)
    {
        (Activity, onClicked) = (activity, callback);
        Object.Name = $"Job{ActivityId}";
        UIUtil.ChangeSprite(PathData.IMAGE_TEAM_ACTIVITY_PATH, $"ICON_ACTIVITY_{ActivityId}", m_unlockIconImage);
        Refresh();
    }

    public void Refresh()
    {
        bool isLocked = IsLock;
        m_lockObjectRoot.Active = isLocked;
        // The state alone isn't enough: the job must also be the next one that its place can open.
        m_unlockEffectObject.Active = isLocked && IsNext && Campus.GetUnlockStateForActivity(ActivityId) == eUNLOCK_STATE.UNLOCK_EFFECT;
        m_unlockIconImage.Color = isLocked ? Pale : Color.White;
        // The required level replaces the name while the state is LOCKED. A job in the
        // UNLOCK_EFFECT state already shows its name, though its icon is still pale.
        m_unlockLevelText.text = isLocked && Campus.GetUnlockStateForActivity(ActivityId) == eUNLOCK_STATE.LOCKED
            ? CTextData.GetTextFormat("GENERAL_LEVEL", Campus.GetTeamActivityUnlockData(ActivityId)?.m_openLevel ?? 0)
            : CTextData.GetText(Activity.m_activityName);
        ShowProgress();
        eCAMPUS_PLACE place = Activity.m_activityPlaceType;
        m_ticker.SetPath(isLocked ? TeamActivityManager.UnlockableActivityToTickerName(place, ActivityId)
            : TeamActivityManager.CompleteActivityToTickerName(place, ActivityId));
    }

    protected override void OnFrame()
    {
        // The bar stays active for completed work too, so the change from working to complete
        // appears here without a Refresh.
        if (m_activitySlider.Object.Active && ticker.HasTicked()) ShowProgress();
    }

    void ShowProgress()
    {
        // The state is asked by job, but the progress below by place. A state other than NONE must
        // therefore mean that the place has state info, or the lookup would fail.
        eACTIVITY_STATE state = Campus.GetActivityState(ActivityId);
        m_activitySlider.Object.Active = state != eACTIVITY_STATE.NONE;
        m_completeObject.Active = state == eACTIVITY_STATE.COMPLETE;
        if (m_activitySlider.Object.Active)
            m_activitySlider.SetQuietly(Campus.GetActivityStateInfo(Activity.m_activityPlaceType)!.Progress);
    }

    /// <summary>Ignores a second click, because it would remove the golfers chosen for the job.</summary>
    public void OnClick()
    {
        if (IsSelected) return;
        // An open job goes to the callback. A locked one opens the unlock window if its level is
        // missing or it is next in line. Otherwise a message names the job with the preceding id,
        // so the ids within a place must follow the unlock order.
        if (!IsLock) onClicked(this);
        else if (Campus.GetUnlockStateForActivity(ActivityId) == eUNLOCK_STATE.LOCKED || IsNext)
            Windows.ShowPopupTeamActivityUnlockInfo(ActivityId, OnOpened);
        else Windows.ShowInstancePopupText(
            CTextData.GetTextFormat("TEAM_ACTIVITY_MESSAGE_6", CTextData.GetText(Campus.GetActivityNameKey(ActivityId - 1))));
    }

    /// <summary>
    /// False if the place has no state info.
    /// </summary>
    bool IsNext => Campus.GetActivityStateInfo(Activity.m_activityPlaceType)?.IsOpenableActivitieId(ActivityId) == true;

    void OnOpened()
    {
        // The unlock window calls this later, when the item may already be gone.
        if (this == null) return;
        Windows.ShowInstancePopup("TEAM_ACTIVITY_MESSAGE_3");
        // Calls the callback directly, without the checks in OnClick.
        onClicked(this);
    }
}
