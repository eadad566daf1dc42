namespace Plumefrolic.Server;

/// <summary>Letters with presents. Some let the player choose one of several.</summary>
sealed class Mailbox(TimeProvider clock)
{
    const int DaysKept = 365;

    readonly Dictionary<(int Package, int Choice), Payment> choices = TableRow.Read("SELECT_PACKAGE_TABLE").ToDictionary(
        row => (row.Int("ID"), row.Int("SELECT_ID")),
        row => new Payment(Enum.Parse<eITEM_TYPE>(row.Text("TYPE")), row.Int("NCOUNT"), row.Int("REWARD_ID")));

    internal void Post(Player player, eMAIL_CONTENT_ID kind, Payment present)
    {
        var mail = new MAIL_INFO
        {
            mailUniqueId = player.Account.NextId(), contentId = (ushort)kind, attachType = (byte)present.Kind, attachId = present.ItemId,
            attachCount = present.Count, sendDate = clock.Now.DBTIMESTAMP(), validDate = clock.Now.AddDays(DaysKept).DBTIMESTAMP(),
        };
        player.Account.All<MAIL_INFO>().Put(mail.mailUniqueId, mail);
        player.Tell(new sGAME_NOT_SEND_MAIL { mailInfo = mail });
    }

    bool IsOver(MAIL_INFO mail) => mail.validDate.ToDateTime() <= clock.Now;

    /// <summary>Letters whose time is over are thrown away when somebody looks.</summary>
    public void List(Player player, sGAME_REQ_OPEN_MAIL request, sGAME_ANS_OPEN_MAIL answer)
    {
        Shelf<MAIL_INFO> mails = player.Account.All<MAIL_INFO>();
        foreach (MAIL_INFO old in mails.Where(IsOver).ToArray()) mails.Remove(old.mailUniqueId);
        answer.reloadTime = clock.Now.DBTIMESTAMP();
        answer.mailInfo.AddRange(mails);
    }

    /// <summary>A letter that is read is gone, so nobody takes its present twice.</summary>
    public void Read(Player player, sGAME_REQ_READ_MAIL request, sGAME_ANS_READ_MAIL answer)
    {
        Account account = player.Account;
        Shelf<MAIL_INFO> mails = account.All<MAIL_INFO>();
        foreach (sGAME_REQ_READ_MAIL._DATA named in request.readMails)
        {
            if (mails[named.mailUniqueId] is not { } mail || IsOver(mail)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOTHING_MAIL);
            Payment present = PresentOf(mail, named.selectNum);
            mails.Remove(mail.mailUniqueId);
            answer.deleteMailUniqueId.Add(mail.mailUniqueId);
            answer.itemInfo.Add(Grant.Pay(account, present));
            if (present.Kind == eITEM_TYPE.GEAR) GearRoom.Require(account);
        }
    }

    Payment PresentOf(MAIL_INFO mail, byte choice)
    {
        var present = new Payment((eITEM_TYPE)mail.attachType, mail.attachCount, mail.attachId);
        if (present.Kind == eITEM_TYPE.LUCKYBOX) return LuckyBoxes.Open(present.ItemId);
        if (present.Kind != eITEM_TYPE.SELECT_PACKAGE) return present;
        return choices.TryGetValue((present.ItemId, choice), out Payment chosen) ? chosen
            : throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
    }
}
