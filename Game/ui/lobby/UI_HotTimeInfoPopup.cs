namespace Plumefrolic;

/// <summary>Tells which modes pay more right now, and how long.</summary>
public sealed class UI_HotTimeInfoPopup : UIPopupBase
{
    public UIRect mScrollParent;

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

    void CreateScrollList()
    {
        List<HotTimeInfo> times = HotTimeData.Instance.CheckTimeLineAllTable();
        List<UI_HotTimeInfoCell> cells = UIUtil.ResizeChildren<UI_HotTimeInfoCell>(mScrollParent, times.Count);
        for (int i = 0; i < times.Count; i++) cells[i].SetData(times[i]);
    }
}
