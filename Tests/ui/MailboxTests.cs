using NetMessage;

namespace Plumefrolic.Tests;

public sealed class MailboxTests : WidgetTest
{
    [Fact]
    public void The_way_back_from_an_open_letter_leads_to_the_others()
    {
        MAIL_INFO letter = new() { mailUniqueId = 7, attachType = (byte)eITEM_TYPE.GOLD, attachCount = 5, validDate = new DateTime(2099, 1, 1).DBTIMESTAMP() };
        MailManager.Instance.SetServerMails([letter], new DBTIMESTAMP());
        var mailbox = (UI_Mail)Windows.ShowMenuPopup(Q4.PathData.UI_PREFAB_PATH, "UI_MAIL")!;
        Run(0.5f);
        mailbox.OnClickMailInfo(letter);
        Windows.TouchBackButtonClose(true);
        Run(0.5f);
        Assert.Equal((true, false), (mailbox.IsActive, mailbox.m_PopupDetail.Object.Active));
        Windows.TouchBackButtonClose(true);
        Run(0.5f);
        Assert.False(Windows.ExistPopup);
    }
}
