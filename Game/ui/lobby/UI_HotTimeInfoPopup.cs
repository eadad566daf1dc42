namespace Plumefrolic;

/// <summary>Shows which modes currently give higher rewards, and for how long. Only its button closes it.</summary>
public sealed class UI_HotTimeInfoPopup : UIPopupBase
{
    public UIRect mScrollParent;

    bool hasShownAny;
    SecondTicker ticker;

    protected override void OnCreated()
    {
        base.OnCreated();
        (enableBackgroundClose, enableBackButtonTouchClose) = (false, false);
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        CreateScrollList();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        CreateScrollList();
    }

    /// <summary>Updates the list, because periods may start or end while it is open. It closes after the last one has ended.</summary>
    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        CreateScrollList();
        if (hasShownAny && HotTimeData.Instance.CheckTimeLineAllTable().Count == 0 && Windows.MostSignificantPopup == this) OnClose();
    }

    public void OnClickClose() => OnClose();

    void CreateScrollList()
    {
        List<HotTimeInfo> times = HotTimeData.Instance.CheckTimeLineAllTable();
        hasShownAny |= times.Count > 0;
        List<UI_HotTimeInfoCell> cells = UIUtil.ResizeChildren<UI_HotTimeInfoCell>(mScrollParent, times.Count);
        for (int i = 0; i < times.Count; i++) cells[i].SetData(times[i]);
    }
}
