namespace Plumefrolic;

/// <summary>Tells which modes pay more right now, and how long.</summary>
public sealed class UI_HotTimeInfoPopup : UIPopupBase
{
    public UIRect mScrollParent;

    /// <summary>Leads to where the player chooses whether he is called for it. It swings if he is.</summary>
    public ClipPlayer mPushObj;
    public Image m_Bell;

    static readonly Color Silent = new(0.5f, 0.5f, 0.5f);

    SecondHand clock;
    Color ringing;

    protected override void OnCreated()
    {
        base.OnCreated();
        ringing = m_Bell.Color;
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

    protected override void OnFrame()
    {
        if (!clock.Ticks()) return;
        bool rings = Options.EnableGamePush && (Options.EnableHotTimeMatchPush || Options.EnableHotTimeSinglePush);
        m_Bell.Color = rings ? ringing : Silent;
        if (!rings) mPushObj.Stop();
        else if (!mPushObj.Playing) mPushObj.Play("BELL_RING");
    }

    public void OnClickPushOption() => UIWindowManager.Instance?.ShowPopupOption()?.ShowNoticesTab();

    void CreateScrollList()
    {
        List<HotTimeInfo> times = HotTimeData.Instance.CheckTimeLineAllTable();
        List<UI_HotTimeInfoCell> cells = UIUtil.ResizeChildren<UI_HotTimeInfoCell>(mScrollParent, times.Count);
        for (int i = 0; i < times.Count; i++) cells[i].SetData(times[i]);
    }
}
