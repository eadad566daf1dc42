namespace Plumefrolic.Server;

/// <summary>The player's mails, which contain presents.</summary>
sealed class Mailbox(TimeProvider clock)
{
    const int ValidDays = 365;

    /// <summary>The largest number that a game can receive at once. The others follow when these have been read.</summary>
    const int MaxSentMails = 5000;

    /// <param name="from">The name of the sender, if it is another player.</param>
    internal MAIL_INFO Post(Player player, eMAIL_CONTENT_ID kind, Payment present, string from = "")
    {
        var mail = new MAIL_INFO
        {
            mailUniqueId = player.Account.NextId(), contentId = (ushort)kind, attachType = (byte)present.Kind, attachId = present.ItemId,
            attachCount = present.Count, sendDate = clock.Now.DBTIMESTAMP(), validDate = clock.Now.AddDays(ValidDays).DBTIMESTAMP(),
        };
        mail.subtitle.Put(from);
        player.Account.All<MAIL_INFO>().Put(mail.mailUniqueId, mail);
        player.Tell(new sGAME_NOT_SEND_MAIL { mailInfo = mail });
        return mail;
    }

    /// <summary>Ignores mails that were sent while the clock was behind. Their dates are corrected at the next login.</summary>
    internal bool HasExpired(MAIL_INFO mail) => mail.validDate.ToDateTime() <= clock.Now && !clock.WasBehind(mail.sendDate);

    /// <summary>Deletes expired mails, and returns the others.</summary>
    public void List(Player player, sGAME_REQ_OPEN_MAIL request, sGAME_ANS_OPEN_MAIL answer)
    {
        RecordSet<MAIL_INFO> mails = player.Account.All<MAIL_INFO>();
        foreach (MAIL_INFO expired in mails.Where(HasExpired).ToArray()) mails.Remove(expired.mailUniqueId);
        answer.reloadTime = clock.Now.DBTIMESTAMP();
        answer.mailInfo.AddRange(player.UnsavedMails);
        answer.mailInfo.AddRange(mails.Take(MaxSentMails));
    }
}
