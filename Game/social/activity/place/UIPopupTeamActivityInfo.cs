namespace Plumefrolic;

/// <summary>A place with its jobs. Golfers who work there can be watched.</summary>
public sealed class UIPopupTeamActivityInfo : UIPopupBase
{
    public UITeamActivityItem m_activityItemObject;
    public UITeamActivityInfo m_teamActivityInfo;
    public UITeamActivityPlayInfo m_teamActivityPlayInfo;

    List<UITeamActivityItem> TeamActivityItemList = [];
    eCAMPUS_PLACE PlaceType = eCAMPUS_PLACE.MAX;
    bool wasBusy;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        PlaceType = metadata.Get("placeType", eCAMPUS_PLACE.MAX);
        List<TeamActivity> activities = Campus.GetTeamActivitiesOfPlace(PlaceType);
        TeamActivityItemList = UIUtil.CreateGameObject<UITeamActivityItem>(m_activityItemObject.Object, activities.Count);
        for (int i = 0; i < activities.Count; i++) TeamActivityItemList[i].SetData(activities[i], Choose);
        SelectFirst();
    }

    /// <summary>
    /// Updates the window when golfers have started work or come back. The same job stays selected, because the player may want to start it
    /// again.
    /// </summary>
    public override void RefreshRender(bool includeInactive)
    {
        if (wasBusy != IsBusy && TeamActivityItemList.Find(static item => item.IsSelected) is { } selectedItem) Choose(selectedItem);
        base.RefreshRender(includeInactive);
    }

    bool IsBusy => Campus.GetActivityState(PlaceType) != eACTIVITY_STATE.NONE;

    /// <summary>Selects the current job, or else the best one that is open.</summary>
    void SelectFirst()
    {
        int currentActivity = Campus.GetOnGoingTeamActivityId(PlaceType);
        UITeamActivityItem? first = TeamActivityItemList.FindLast(item => IsBusy ? item.ActivityId == currentActivity : !item.IsLock);
        if (first is not null) Choose(first);
    }

    void Choose(UITeamActivityItem newSelection)
    {
        wasBusy = IsBusy;
        foreach (UITeamActivityItem item in TeamActivityItemList) item.IsSelected = ReferenceEquals(item, newSelection);
        bool isRunning = Campus.GetActivityState(newSelection.ActivityId) != eACTIVITY_STATE.NONE;
        m_teamActivityPlayInfo.Object.Active = isRunning;
        m_teamActivityInfo.Object.Active = !isRunning;
        if (isRunning) m_teamActivityPlayInfo.Show(newSelection.Activity);
        else m_teamActivityInfo.Show(newSelection.Activity);
    }

    /// <summary>Called by the bell, which leads to the options.</summary>
    public void OnClickPushOption() => OnClose();
}
