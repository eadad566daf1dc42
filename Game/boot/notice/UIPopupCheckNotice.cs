namespace Plumefrolic;

/// <summary>Tells the player why and for how long the servers are closed, and shows banners meanwhile. Closing it ends the game.</summary>
public sealed class UIPopupCheckNotice : UIPopupBase
{
    public const string NoticeKey = "AuthV4MaintenanceInfo";

    public Q4Text checkingTime;
    public Q4Text messageTitle;
    public Q4Text message;

    /// <summary>Holds the banners; the first one is the template.</summary>
    public SceneObject bannerSlotParents;

    /// <summary>Holds a toggle for each banner; the first one is the template.</summary>
    public SceneObject toggleParents;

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

    /// <summary>Shows one banner at a time, starting with the first.</summary>
    void SetAction()
    {
        InspectionManager.ActionInfo[] actions =
            [.. (InspectionManager.Instance.GetInspection()?.actions ?? [])
                .Where(static action => UIPopupCheckNoticeSlot.LoadBanner(action) is not null)];
        List<UIPopupCheckNoticeSlot> banners = UIUtil.ResizeChildren<UIPopupCheckNoticeSlot>(bannerSlotParents.Transform, actions.Length);
        List<Toggle> toggles = UIUtil.ResizeChildren<Toggle>(toggleParents.Transform, actions.Length);
        for (int i = 0; i < actions.Length; i++)
        {
            int index = i;
            banners[i].SetUISlot(actions[i]);
            toggles[i].Changed.Add(_ => ShowBanner(index));
        }
        bannerSlotParents.Active = toggleParents.Active = actions.Length > 0;
        ShowBanner(0);

        void ShowBanner(int chosenIndex)
        {
            for (int i = 0; i < actions.Length; i++)
            {
                banners[i].Object.Active = i == chosenIndex;
                toggles[i].SetQuietly(i == chosenIndex);
            }
        }
    }

    /// <summary>The back key leaves as well.</summary>
    public override bool TouchBackButtonClose()
    {
        CEngine.Quit();
        return false;
    }

    void OnClickClose() => CEngine.Quit();
}
