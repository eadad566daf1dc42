namespace Plumefrolic;

/// <summary>Tells why the servers are closed and for how long, and what there is to see meanwhile. The only way out is out of the game.</summary>
public sealed class UIPopupCheckNotice : UIPopupBase
{
    public const string NoticeKey = "AuthV4MaintenanceInfo";

    public Q4Text checkingTime;
    public Q4Text messageTitle;
    public Q4Text message;

    /// <summary>Holds the banners; the first one is their pattern.</summary>
    public SceneObject bannerSlotParents;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        (EnableBackgroundClose, EnableBackButtonTouchClose) = (false, true);
        if (metadata?.Get<AuthV4.AuthV4MaintenanceInfo>(NoticeKey) is { } notice) SetPopupInfo(notice);
        SetAction();
    }

    void SetPopupInfo(AuthV4.AuthV4MaintenanceInfo notice)
    {
        bool isLimited = notice.startDate != "" && notice.endDate != "";
        checkingTime.text = isLimited ? $"{notice.startDate} ~ {notice.endDate}" : CTextData.GetText("MAINTENANCE_POPUP_2");
        messageTitle.text = notice.title;
        message.text = notice.message.Replace("\\n", "\n");
    }

    void SetAction()
    {
        IReadOnlyList<InspectionManager.ActionInfo> actions = InspectionManager.Instance.GetInspection()?.actions ?? [];
        List<UIPopupCheckNoticeSlot> slots = UIUtil.ResizeChildren<UIPopupCheckNoticeSlot>(bannerSlotParents.Transform, actions.Count);
        for (int i = 0; i < actions.Count; i++) slots[i].SetUISlot(actions[i]);
        bannerSlotParents.Active = actions.Count > 0;
    }

    /// <summary>The back key leaves as well.</summary>
    public override bool TouchBackButtonClose()
    {
        CEngine.Quit();
        return false;
    }

    void OnClickClose() => CEngine.Quit();
}
