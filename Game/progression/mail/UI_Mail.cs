namespace Plumefrolic;

/// <summary>The mailbox: letters with presents, sorted into three tabs.</summary>
public sealed class UI_Mail : UIPopupBase
{
    /// <summary>In the order of <see cref="eMAIL_TYPE"/>.</summary>
    public UITabs m_Tabs;

    /// <summary>The number of letters on each tab.</summary>
    public Q4Text[] m_Counts;
    public InfinityScrollView m_MailButtonParent;
    public SceneObject m_MailNothing;
    public Q4Text m_Sum;
    public Q4Button m_BtnReceiveAll;
    public UI_MailInfo m_PopupDetail;

    MAIL_INFO[] mails = [];

    eMAIL_TYPE CurrentTab => (eMAIL_TYPE)m_Tabs.Current;

    public override void OnEnter(Metadata? metadata)
    {
        m_PopupDetail.Object.Active = false;
        SetData(refresh: false);
        base.OnEnter(metadata);
    }

    /// <summary>Closes an open letter before the mailbox.</summary>
    public override bool TouchBackButtonClose()
    {
        if (!m_PopupDetail.Object.Active) return true;
        m_PopupDetail.OnClickShut();
        return false;
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        SetData(refresh: true);
    }

    /// <param name="refresh">Whether the player stays on the current tab.</param>
    public void SetData(bool refresh)
    {
        mails = [.. Mails.GetMailDic().Values.Where(static mail => !ServerClock.IsTimePast(mail.validDate))];
        // the letter has expired, or was taken on another device
        if (!mails.Any(mail => mail.mailUniqueId == m_PopupDetail.Id)) m_PopupDetail.Object.Active = false;
        for (int i = 0; i < m_Counts.Length; i++)
        {
            int count = mails.Count(mail => MailManager.GetCategory(mail) == (eMAIL_TYPE)i);
            m_Counts[i].Object.Active = count > 0;
            m_Counts[i].text = $"{count:N0}";
        }
        if (!refresh) m_Tabs.Current = (int)(mails.Any(MailManager.isShopMail) ? eMAIL_TYPE.SHOP : eMAIL_TYPE.CONTENT);
        ShowCategory(resetPosition: !refresh);
    }

    /// <summary>Called when the player chooses a tab.</summary>
    public void OnClickChangeToggle(int tab) => ShowCategory(resetPosition: true);

    void ShowCategory(bool resetPosition)
    {
        MAIL_INFO[] tabMails = [.. mails.Where(mail => MailManager.GetCategory(mail) == CurrentTab)];
        m_MailButtonParent.Show(tabMails, resetPosition: resetPosition);
        m_MailNothing.Active = tabMails.Length == 0;
        m_Sum.Object.Active = tabMails.Length > 0;
        m_Sum.text = CTextData.GetTextFormat("MAIL_COUNT", tabMails.Length);
        m_BtnReceiveAll.Object.Active = tabMails.Length > 0 && CurrentTab != eMAIL_TYPE.SHOP;
        m_BtnReceiveAll.Interactable = ClaimableTogether.Any();
    }

    /// <summary>The letters that can be taken together. Boxes are opened one by one.</summary>
    IEnumerable<MAIL_INFO> ClaimableTogether => CurrentTab == eMAIL_TYPE.SHOP ? []
        : mails.Where(mail => MailManager.GetCategory(mail) == CurrentTab && !ItemManager.IsBoxType((eITEM_TYPE)mail.attachType));

    public void OnClickReceiveAllEvent()
    {
        MAIL_INFO[] claimableMails = [.. ClaimableTogether];
        if (claimableMails.Length > 0 && HasRoomFor(claimableMails)) Mails.ReceiveAll(claimableMails);
    }

    /// <summary>Whether there is room for the presents. If not, the player is told what is full.</summary>
    static bool HasRoomFor(MAIL_INFO[] mails)
    {
        foreach (IGrouping<eITEM_TYPE, MAIL_INFO> moneyMails in mails.GroupBy(static mail => (eITEM_TYPE)mail.attachType)
            .Where(static group => ItemManager.IsMoneyType(group.Key)))
            if (Inventory.IsFullWarningByItemIDX(0, moneyMails.Key,
                (int)Math.Min(moneyMails.Sum(static mail => (long)mail.attachCount), int.MaxValue)))
                return false;
        int gearCount = mails.Where(static mail => mail.attachType == (byte)eITEM_TYPE.GEAR).Sum(static mail => mail.attachCount);
        return gearCount == 0 || Inventory.CheckRoomForGear(gearCount);
    }

    /// <summary>Takes the present of one letter, or lets the player choose it.</summary>
    public static void Receive(MAIL_INFO mail)
    {
        var kind = (eITEM_TYPE)mail.attachType;
        if (kind == eITEM_TYPE.SELECT_PACKAGE) UIWindowManager.Instance?.ShowSelectBox(mail);
        else if (!Inventory.IsFullWarningByItemIDX(mail.attachId, kind, mail.attachCount))
            Mails.Receive([(mail.mailUniqueId, 0)]);
    }

    public void OnClickMailInfo(MAIL_INFO mail)
    {
        m_PopupDetail.Object.Active = true;
        m_PopupDetail.SetData(mail);
    }

    /// <summary>Closes the letter after its present was taken.</summary>
    public void CompleteReceive() => m_PopupDetail.Object.Active = false;
}
