namespace Plumefrolic.Server;

/// <summary>The presents in mails. Boxes are opened, and some presents let the player choose an item.</summary>
sealed class MailPresents(Mailbox mailbox, Handout handout)
{
    /// <summary>Claims the presents of mails and deletes these, so that each is only claimed once.</summary>
    public void Read(Player player, sGAME_REQ_READ_MAIL request, sGAME_ANS_READ_MAIL answer)
    {
        RecordSet<MAIL_INFO> mails = player.Account.All<MAIL_INFO>();
        foreach (sGAME_REQ_READ_MAIL._DATA requested in request.readMails)
        {
            if (player.UnsavedMails.Any(unsaved => unsaved.mailUniqueId == requested.mailUniqueId))
            {
                player.Afterwards(() => player.UnsavedMails = []);
                answer.deleteMailUniqueId.Add(requested.mailUniqueId);
                continue;
            }
            if (mails[requested.mailUniqueId] is not { } mail || mailbox.HasExpired(mail))
                throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOTHING_MAIL);
            mails.Remove(mail.mailUniqueId);
            answer.deleteMailUniqueId.Add(mail.mailUniqueId);
            var present = new Payment((eITEM_TYPE)mail.attachType, mail.attachCount, mail.attachId);
            answer.itemInfo.Add([.. handout.Give(player, Choices.Choose(present, requested.selectNum)).SelectMany(static box => box)]);
        }
    }
}
