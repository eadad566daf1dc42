namespace Plumefrolic.Server;

/// <summary>What letters hold. Some let the player choose one of several things.</summary>
sealed class MailPresents(Mailbox mailbox, Prizes prizes)
{
    /// <summary>A letter that is read is gone, so nobody takes its present twice.</summary>
    public void Read(Player player, sGAME_REQ_READ_MAIL request, sGAME_ANS_READ_MAIL answer)
    {
        Shelf<MAIL_INFO> mails = player.Account.All<MAIL_INFO>();
        foreach (sGAME_REQ_READ_MAIL._DATA named in request.readMails)
        {
            if (mails[named.mailUniqueId] is not { } mail || mailbox.IsOver(mail)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOTHING_MAIL);
            mails.Remove(mail.mailUniqueId);
            answer.deleteMailUniqueId.Add(mail.mailUniqueId);
            answer.itemInfo.Add(prizes.Pay(player, Choices.Take(new Payment((eITEM_TYPE)mail.attachType, mail.attachCount, mail.attachId), named.selectNum)));
        }
    }
}
