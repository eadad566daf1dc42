namespace Plumefrolic;

/// <summary>The player's letters, as far as the server has told them. Only the server ends their time.</summary>
public sealed partial class MailManager : Singleton<MailManager>
{
    static readonly TimeSpan Fresh = TimeSpan.FromMinutes(10);

    readonly OrderedDictionary<long, MAIL_INFO> mDicMailInfo = [];
    readonly Dictionary<ushort, MailText> mDicMailMessage = [];
    DateTime mailReloadTime;
    bool isAsked;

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

    /// <summary>The first row of a kind counts.</summary>
    public void Parse()
    {
        foreach (MailText row in BinaryParser.StartLoadData<MailText>("MAIL_TABLE_data")) mDicMailMessage.TryAdd(row.id, row);
    }

    public MailText? GetMailMessage(ushort contentId) => mDicMailMessage.GetValueOrDefault(contentId);

    /// <summary>By their numbers, as the server has listed them.</summary>
    public IReadOnlyDictionary<long, MAIL_INFO> GetMailDic() => mDicMailInfo;

    public MAIL_INFO? GetMailInfo(long uniqueId)
    {
        if (mDicMailInfo.TryGetValue(uniqueId, out MAIL_INFO? mail)) return mail;
        Log.Error($"not found mail info {uniqueId}");
        return null;
    }

    /// <summary>One that is known already is no news.</summary>
    public void SetServerMailInfo(MAIL_INFO mail)
    {
        if (mail.mailUniqueId <= 0 || !mDicMailInfo.TryAdd(mail.mailUniqueId, mail)) return;
        IsReceiveNewMail = true;
        ShowHeaps();
    }

    /// <summary>Takes over the whole list in place of what was known.</summary>
    public void SetServerMails(IEnumerable<MAIL_INFO> mails, DBTIMESTAMP reloadTime)
    {
        isAsked = false;
        mDicMailInfo.Clear();
        foreach (MAIL_INFO mail in mails)
            if (mail.mailUniqueId > 0) mDicMailInfo.TryAdd(mail.mailUniqueId, mail);
        SetServerMailReloadTime(reloadTime);
        Recount();
    }

    public void RemoveMail(IEnumerable<long> read)
    {
        foreach (long mail in read) mDicMailInfo.Remove(mail);
        Recount();
    }

    void Recount()
    {
        IsReceiveNewMail = mDicMailInfo.Count > 0;
        ShowHeaps();
    }

    void ShowHeaps()
    {
        Changes.Mark();
        foreach ((eMAIL_TYPE heap, string badge) in (ReadOnlySpan<(eMAIL_TYPE, string)>)[(eMAIL_TYPE.SHOP, "Mail_Shop_Tab"),
            (eMAIL_TYPE.CONTENT, "Mail_Content_Tab"), (eMAIL_TYPE.FRIENDSHIP, "Mail_Friendship_Tab")])
            TickerModel.Instance.SetNode(badge, mDicMailInfo.Values.Any(mail => GetHeap(mail) == heap));
    }

    /// <param name="time">A stamp without a date lets the next opening ask anew.</param>
    public void SetServerMailReloadTime(DBTIMESTAMP time) => mailReloadTime = TimeManager.SetTime(time);

    bool IsKnown => ServerClock.GetCurrentTime() is var now && now >= mailReloadTime && now - mailReloadTime <= Fresh;

    /// <summary>Whether the list is good enough to be shown as it is. After midnight there may be letters that nobody told of.</summary>
    public bool IsFresh() => IsKnown && ServerClock.GetCurrentTime().TimeOfDay >= Fresh;

    /// <summary>Another player, or the same one anew.</summary>
    public void InitLogin(bool hasMail)
    {
        ForgetQuestion();
        mDicMailInfo.Clear();
        ShowHeaps();
        IsReceiveNewMail = hasMail;
    }

    /// <summary>Whatever was asked before the connection changed is answered no more.</summary>
    public void ForgetQuestion() => (isAsked, mailReloadTime) = (false, DateTime.MinValue);

    /// <summary>Asks for the list in good time, so that nobody waits for it in front of the mailbox.</summary>
    public void KeepFresh()
    {
        if (isAsked || IsKnown || !Network.IsConnectToGameServer()) return;
        isAsked = true;
        Network.Send(new sGAME_REQ_OPEN_MAIL());
    }

    /// <summary>The server has so many letters. If some are news, the list is asked for anew.</summary>
    public void HearOf(int letters)
    {
        if (!IsKnown || letters <= mDicMailInfo.Count) return;
        IsReceiveNewMail = true;
        AskAnew();
    }

    public static bool isShopMail(MAIL_INFO mail) => mail.contentId == (ushort)eMAIL_CONTENT_ID.MAIL_CONTENT_INAPP;

    public static bool isFriendShipMail(MAIL_INFO mail) => mail.contentId == (ushort)eMAIL_CONTENT_ID.MAIL_CONTENT_FRIEND_GIFT_REWARD;

    public static eMAIL_TYPE GetHeap(MAIL_INFO mail) =>
        isShopMail(mail) ? eMAIL_TYPE.SHOP : isFriendShipMail(mail) ? eMAIL_TYPE.FRIENDSHIP : eMAIL_TYPE.CONTENT;

    /// <summary>Asks for the presents of letters. What they hold may count for packages that run, so these are heard of first.</summary>
    /// <param name="mails">Each with the player's choice, of a letter that holds several things.</param>
    public void Receive(IReadOnlyList<(long Mail, byte Choice)> mails) => KnowPackages(() => Read(mails));

    /// <summary>
    /// Asks for the presents of all these letters. One with a package that the player has and that still pays waits, and he is told so.
    /// </summary>
    public void ReceiveAll(IReadOnlyList<MAIL_INFO> mails) => KnowPackages(() =>
    {
        HashSet<(byte, int)> begun = [];
        (long, byte)[] taken = [.. mails.Where(mail => !PaidPackages.PaysOverTime((eITEM_TYPE)mail.attachType)
            || !PaidPackages.Instance.IsRunning((eITEM_TYPE)mail.attachType, mail.attachId) && begun.Add((mail.attachType, mail.attachId)))
            .Select(static mail => (mail.mailUniqueId, (byte)0))];
        if (taken.Length < mails.Count) UIWindowManager.Instance?.ShowInstancePopup("MAIL_PACKAGE_WAITS");
        if (taken.Length > 0) Read(taken);
    });

    static void KnowPackages(Action known) => Network.networkInfoHelper.RequestInfos(
        [eSERVER_GAME_REQ.GAME_REQ_GRADEUP_PACKAGE_INFO, eSERVER_GAME_REQ.GAME_REQ_PERIOD_PACKAGE_INFO], known);

    void Read(IReadOnlyList<(long Mail, byte Choice)> mails) => Network.GAME_REQ_READ_MAIL(mails).Await(refused: AskAnew);

    /// <summary>The server knows of other letters than the game: some have run out, or were taken elsewhere.</summary>
    void AskAnew()
    {
        SetServerMailReloadTime(new DBTIMESTAMP());
        KeepFresh();
    }
}
