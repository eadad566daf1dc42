namespace Plumefrolic;

/// <summary>The player's letters, as far as the server has told them.</summary>
public sealed class MailManager : Singleton<MailManager>
{
    readonly SortedDictionary<long, MAIL_INFO> mails = [];

    /// <summary>Some may wait that haven't been fetched yet.</summary>
    public bool IsReceiveNewMail
    {
        get;
        set
        {
            field = value;
            TickerModel.Instance.SetNode("Mail", value);
        }
    }

    /// <summary>The oldest first.</summary>
    public IReadOnlyCollection<MAIL_INFO> Mails => mails.Values;

    public void ClearMailInfoDic() => mails.Clear();

    public void SetServerMailInfo(MAIL_INFO mail)
    {
        if (mail.mailUniqueId > 0) mails[mail.mailUniqueId] = mail;
        IsReceiveNewMail = true;
    }

    public void RemoveMail(IEnumerable<long> read)
    {
        foreach (long mail in read) mails.Remove(mail);
        IsReceiveNewMail = mails.Count > 0;
    }
}
