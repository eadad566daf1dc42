/*
 * Explains a job or a place that is about to open, and opens it on confirmation if its state
 * allows. An activityId above zero selects a job; otherwise the window is about a place. OnEnter
 * picks ShowActivity or ShowPlace, both of which call Show for the names and speech and then
 * ShowCondition for the state. OnClickConfirm acts on the canOpen that was stored there, and
 * OnServerOpened applies the result locally.
 */
namespace Plumefrolic;

/// <summary>A new place on the campus, or a new job. If it can't be opened yet, the window says what is missing.</summary>
public sealed class UIPopupTeamActivityUnlockInfo : UIPopupBase
{
    public Lettering m_titleText;

    /// <summary>The label for a new place; hidden for jobs and until the place can be opened.</summary>
    public Q4Text m_Caption;
    public Image m_npcImage;
    public Q4Text m_npcText;
    public Image m_picture;
    public Image m_unlockIcon;
    public Q4Text m_unlockConditionText;

    /// <summary>The duration of a job; hidden for places.</summary>
    public SceneObject[] m_activityTime;
    public Q4Text m_activityTimeText;
    public Q4Button m_confirmButton;
    public Q4Text m_confirmText;

    int ActivityId;
    eCAMPUS_PLACE PlaceType;
    Action? onOpened;
    /// <summary>
    /// Set by ShowCondition together with the button's label, so that the label and the action of
    /// OnClickConfirm agree.
    /// </summary>
    bool canOpen;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        ActivityId = metadata.Get("activityId", 0);
        onOpened = metadata?.Get<Action>("onExitCallback");
        // For a job the place is looked up, because the later request and the "closed" speech need
        // it as well.
        PlaceType = ActivityId > 0 ? Campus.GetPlaceOfActivityId(ActivityId) : metadata.Get("placeType", eCAMPUS_PLACE.NONE);
        foreach (SceneObject part in m_activityTime) part.Active = ActivityId > 0;
        if (ActivityId > 0) ShowActivity();
        else if (Campus.GetPlaceUnlockData(PlaceType) is { } place) ShowPlace(place);
    }

    void ShowActivity()
    {
        if (Campus.GetTeamActivityUnlockData(ActivityId) is not { } row) return;
        Show(Campus.GetActivityNameKey(ActivityId), row.m_unlockNpcImage, row.m_unlockNpcText);
        UIUtil.ChangeSprite(PathData.IMAGE_TEAM_ACTIVITY_PATH, $"ICON_ACTIVITY_{ActivityId}", m_picture);
        m_activityTimeText.text = Campus.GetTeamActivitiyData(ActivityId)?.Duration ?? "";
        // Must come after Show, because ShowCondition may replace the speech that Show has set.
        ShowCondition(CTextData.GetTextFormat(row.m_unlockQuestText, row.m_requiredCharCount, row.m_openLevel),
            Campus.GetUnlockStateForActivity(ActivityId));
    }

    void ShowPlace(TeamActivityPlaceUnlock row)
    {
        Show(row.m_placeName, row.m_unlockNpcImage, row.m_unlockNpcText);
        m_Caption.TextKey = row.m_unlockTitle;
        UIUtil.ChangeSprite($"{PathData.UI_PATH}CAMPUS/", $"{PlaceType}", m_picture);
        // A place that needs several golfers also shows how many have reached the level, for
        // example 2 of 3. With a single golfer the level says enough.
        ShowCondition(row.m_requiredCharCount > 1
            ? CTextData.GetTextFormat("CAMPUS_CONDITIONS", row.m_requiredCharCount, row.m_openLevel,
                ((ICampusUnlockCondition)row).ReachedGolferCount)
            : CTextData.GetTextFormat("CAMPUS_CONDITION", row.m_openLevel), Campus.GetUnlockStateForPlace(PlaceType));
    }

    void Show(string nameKey, string speaker, string speechKey)
    {
        m_titleText.Content = CTextData.GetText(nameKey).ToUpperInvariant();
        m_npcText.TextKey = speechKey;
        NewsfeedPictures.ShowSpeaker($"{speaker}_SMILE", m_npcImage);
    }

    void ShowCondition(string condition, eUNLOCK_STATE state)
    {
        // UNLOCK_EFFECT is the one state that allows opening. Both LOCKED and UNLOCKED leave the
        // button as a plain way to close the window.
        canOpen = state == eUNLOCK_STATE.UNLOCK_EFFECT;
        m_Caption.Object.Active = canOpen && ActivityId == 0;
        // Replaces the welcoming speech with the place's "closed" text, for jobs too.
        if (!canOpen) m_npcText.text = CTextData.GetText($"CAMPUS_{PlaceType}_CLOSED");
        UIUtil.ChangeSprite("Icons/", canOpen ? "check" : "lock", m_unlockIcon);
        m_unlockConditionText.text = condition;
        m_confirmText.TextKey = canOpen ? "CAMPUS_OPEN" : "CAMPUS_LATER";
    }

    public void OnClickConfirm()
    {
        // Nothing is requested here, so onOpened isn't called either.
        if (!canOpen)
        {
            OnClose();
        }
        else if (ActivityId > 0) Network.GAME_REQ_CAMPUS_OPEN_ACTIVITY(PlaceType, ActivityId).Await(OnServerOpened);
        else Network.GAME_REQ_CAMPUS_OPEN_PLACE(PlaceType).Await(OnServerOpened);
    }

    void OnServerOpened()
    {
        // The local state changes first, because the callback may depend on it: UITeamActivityItem
        // chooses its job there, which should be open by then.
        if (ActivityId > 0) Campus.SetOpenedActivityId(ActivityId);
        else Campus.OpenPlace(PlaceType);
        OnClose();
        // Follows OnClose, so this window is told to close before the unlock effect is shown. Jobs
        // have no such effect.
        if (ActivityId == 0) UIWindowManager.Instance?.ShowPopupCampusUnlock(PlaceType);
        onOpened?.Invoke();
    }
}
