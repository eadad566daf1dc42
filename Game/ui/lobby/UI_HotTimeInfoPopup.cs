namespace Plumefrolic;

/// <summary>Tells which modes pay more right now, and how long. Only its button closes it.</summary>
public sealed class UI_HotTimeInfoPopup : UIPopupBase
{
    public UIRect mScrollParent;

    bool hasTold;
    SecondHand clock;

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

    /// <summary>Hours begin and end while they are read. When the last of them ends, there is nothing more to tell.</summary>
    protected override void OnFrame()
    {
        if (!clock.Ticks()) return;
        CreateScrollList();
        if (hasTold && HotTimeData.Instance.CheckTimeLineAllTable().Count == 0 && Windows.MostSignificantPopup == this) OnClose();
    }

    public void OnClickClose() => OnClose();

    void CreateScrollList()
    {
        List<HotTimeInfo> times = HotTimeData.Instance.CheckTimeLineAllTable();
        hasTold |= times.Count > 0;
        List<UI_HotTimeInfoCell> cells = UIUtil.ResizeChildren<UI_HotTimeInfoCell>(mScrollParent, times.Count);
        for (int i = 0; i < times.Count; i++) cells[i].SetData(times[i]);
    }
}
