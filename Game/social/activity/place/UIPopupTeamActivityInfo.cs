namespace Plumefrolic;

/// <summary>A place and its jobs. While golfers work there, they can be watched.</summary>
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
        ShowFirst();
    }

    /// <summary>Golfers have begun, or come back. The job stays before the player: he may want it done once more.</summary>
    public override void RefreshRender(bool includeInactive)
    {
        if (wasBusy != IsBusy && TeamActivityItemList.Find(static item => item.IsSelected) is { } shown) Choose(shown);
        base.RefreshRender(includeInactive);
    }

    bool IsBusy => Campus.GetActivityState(PlaceType) != eACTIVITY_STATE.NONE;

    /// <summary>What goes on, or else the best that golfers can do here.</summary>
    void ShowFirst()
    {
        int running = Campus.GetOnGoingTeamActivityId(PlaceType);
        UITeamActivityItem? first = TeamActivityItemList.FindLast(item => IsBusy ? item.ActivityId == running : !item.IsLock);
        if (first is not null) Choose(first);
    }

    void Choose(UITeamActivityItem chosen)
    {
        wasBusy = IsBusy;
        foreach (UITeamActivityItem item in TeamActivityItemList) item.IsSelected = ReferenceEquals(item, chosen);
        bool runs = Campus.GetActivityState(chosen.ActivityId) != eACTIVITY_STATE.NONE;
        m_teamActivityPlayInfo.Object.Active = runs;
        m_teamActivityInfo.Object.Active = !runs;
        if (runs) m_teamActivityPlayInfo.Show(chosen.Activity);
        else m_teamActivityInfo.Show(chosen.Activity);
    }

    /// <summary>The bell leads to the options.</summary>
    public void OnClickPushOption() => OnClose();
}
