namespace Plumefrolic;

/// <summary>A letter in the mailbox.</summary>
public sealed class UI_MailButton : InfinityCell<MAIL_INFO>
{
    public UI_RewardItem m_Present;
    public Q4Text mTextRewardCategory;
    public Q4Text mTextRewardTitle;
    public Q4Text mTextLeftMailTime;

    MAIL_INFO mInfo = new();
    SecondTicker ticker;

    UI_Mail Mailbox => field ??= Object.GetInParents<UI_Mail>()!;

    protected override void Show(MAIL_INFO mail)
    {
        mInfo = mail;
        Object.Name = $"Mail{mail.mailUniqueId}";
        m_Present.SetReward((eITEM_TYPE)mail.attachType, mail.attachId, mail.attachCount, bShowItemName: false);
        m_Present.Object.Active = mail.attachCount > 0;
        (mTextRewardCategory.text, mTextRewardTitle.text, _) = MailContent.Of(mail);
        ShowTime();
    }

    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        if (ServerClock.IsTimePast(mInfo.validDate)) Mailbox.SetData(refresh: true);
        else ShowTime();
    }

    void ShowTime() => mTextLeftMailTime.text = ServerClock.GetRemainTimeString(mInfo.validDate, eTIME_FORMAT.MODE_COMMON);

    public void OnClickMailInfo() => Mailbox.OnClickMailInfo(mInfo);

    public void OnClickReceive() => UI_Mail.Receive(mInfo);
}
