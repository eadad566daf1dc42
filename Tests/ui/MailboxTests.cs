using Engine;
using NetMessage;

namespace Plumefrolic.Tests;

public sealed class MailboxTests : WidgetTest
{
    static readonly MAIL_INFO Letter =
        new() { mailUniqueId = 7, attachType = (byte)eITEM_TYPE.GOLD, attachCount = 5, validDate = new DateTime(2099, 1, 1).DBTIMESTAMP() };

    UI_Mail Open(MAIL_INFO? letter = null)
    {
        MailManager.Instance.SetServerMails([letter ?? Letter], new DBTIMESTAMP());
        return (UI_Mail)Windows.ShowMenuPopup(Q4.PathData.UI_PREFAB_PATH, "UI_MAIL")!;
    }

    /// <summary>The veil behind the mailbox doesn't move.</summary>
    [Fact]
    public void The_mailbox_and_each_letter_spring_up_like_all_windows()
    {
        UI_Mail mailbox = Open();
        Assert.True(GrowsVisibly(mailbox.Transform.Children.Single(static part => part.Object.Get<ClipPlayer>() is not null)));
        for (int i = 0; i < 2; i++)
        {
            mailbox.OnClickMailInfo(Letter);
            Assert.True(
                GrowsVisibly(mailbox.m_PopupDetail.Transform.Children.Single(static part => part.Object.Get<ClipPlayer>() is not null)));
            mailbox.m_PopupDetail.OnClickShut();
        }

        bool GrowsVisibly(Transform panel)
        {
            bool hasGrown = false;
            for (int i = 0; i < 20; i++)
            {
                Run(0.02f);
                hasGrown |= mailbox.Alpha == 1f && panel.LocalScale.X < 1f;
            }
            return hasGrown && panel.LocalScale.X == 1f;
        }
    }

    [Fact]
    public void The_way_back_from_an_open_letter_leads_to_the_others()
    {
        UI_Mail mailbox = Open();
        Run(0.5f);
        mailbox.OnClickMailInfo(Letter);
        Windows.TouchBackButtonClose(true);
        Run(0.5f);
        Assert.Equal((true, false), (mailbox.IsActive, mailbox.m_PopupDetail.Object.Active));
        Windows.TouchBackButtonClose(true);
        Run(0.5f);
        Assert.False(Windows.ExistPopup);
    }

    /// <summary>Otherwise, "x0" would be shown beside a message about a full disk.</summary>
    [Theory]
    [InlineData(5, true)]
    [InlineData(0, false)]
    public void A_letter_without_a_present_shows_none(int gold, bool isShown)
    {
        var letter =
            new MAIL_INFO { mailUniqueId = 7, attachType = (byte)eITEM_TYPE.GOLD, attachCount = gold, validDate = Letter.validDate };
        UI_Mail mailbox = Open(letter);
        Run(0.5f);
        Assert.Equal(isShown, mailbox.Object.GetInChildren<UI_MailButton>()!.m_Present.Object.Active);
        mailbox.OnClickMailInfo(letter);
        Assert.Equal(isShown, mailbox.m_PopupDetail.m_Present.Object.Active);
    }
}
