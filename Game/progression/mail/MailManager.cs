namespace Plumefrolic;

/// <summary>The player's letters, as far as the server has sent them. Only the server removes expired ones.</summary>
public sealed partial class MailManager : Singleton<MailManager>
{
    static readonly TimeSpan FreshDuration = TimeSpan.FromMinutes(10);

    readonly OrderedDictionary<long, MAIL_INFO> mDicMailInfo = [];
    readonly Dictionary<ushort, MailText> mDicMailMessage = [];
    DateTime mailReloadTime;
    bool isRequested;

    /// <summary>Whether there may be letters that haven't been fetched yet.</summary>
    public bool IsReceiveNewMail
    {
        get;
        set
        {
            field = value;
            TickerModel.Instance.SetNode("Mail", value);
        }
    }

    /// <summary>Reads the texts for letters. The first row of a kind counts.</summary>
    public void Parse()
    {
        foreach (MailText row in BinaryParser.StartLoadData<MailText>("MAIL_TABLE_data")) mDicMailMessage.TryAdd(row.id, row);
    }

    public MailText? GetMailMessage(ushort contentId) => mDicMailMessage.GetValueOrDefault(contentId);

    /// <summary>The letters by number, in the server's order.</summary>
    public IReadOnlyDictionary<long, MAIL_INFO> GetMailDic() => mDicMailInfo;

    public MAIL_INFO? GetMailInfo(long uniqueId)
    {
        if (mDicMailInfo.TryGetValue(uniqueId, out MAIL_INFO? mail)) return mail;
        Log.Error($"not found mail info {uniqueId}");
        return null;
    }

    /// <summary>Adds a letter, and reports it as new unless it was already known.</summary>
    public void SetServerMailInfo(MAIL_INFO mail)
    {
        if (mail.mailUniqueId <= 0 || !mDicMailInfo.TryAdd(mail.mailUniqueId, mail)) return;
        IsReceiveNewMail = true;
        UpdateTabBadges();
    }

    /// <summary>Replaces the whole list.</summary>
    public void SetServerMails(IEnumerable<MAIL_INFO> mails, DBTIMESTAMP reloadTime)
    {
        isRequested = false;
        mDicMailInfo.Clear();
        foreach (MAIL_INFO mail in mails)
            if (mail.mailUniqueId > 0) mDicMailInfo.TryAdd(mail.mailUniqueId, mail);
        SetServerMailReloadTime(reloadTime);
        UpdateNewMailState();
    }

    public void RemoveMail(IEnumerable<long> ids)
    {
        foreach (long id in ids) mDicMailInfo.Remove(id);
        UpdateNewMailState();
    }

    void UpdateNewMailState()
    {
        IsReceiveNewMail = mDicMailInfo.Count > 0;
        UpdateTabBadges();
    }

    void UpdateTabBadges()
    {
        Changes.Mark();
        foreach ((eMAIL_TYPE category, string badge) in (ReadOnlySpan<(eMAIL_TYPE, string)>)[(eMAIL_TYPE.SHOP, "Mail_Shop_Tab"),
            (eMAIL_TYPE.CONTENT, "Mail_Content_Tab"), (eMAIL_TYPE.FRIENDSHIP, "Mail_Friendship_Tab")])
            TickerModel.Instance.SetNode(badge, mDicMailInfo.Values.Any(mail => GetCategory(mail) == category));
    }

    /// <param name="time">A timestamp without a date makes the next opening request the list again.</param>
    public void SetServerMailReloadTime(DBTIMESTAMP time) => mailReloadTime = TimeManager.SetTime(time);

    bool IsListRecent => ServerClock.GetCurrentTime() is var now && now >= mailReloadTime && now - mailReloadTime <= FreshDuration;

    /// <summary>
    /// Whether the list is recent enough to be shown as it is. After midnight there may be letters that weren't announced.
    /// </summary>
    public bool IsFresh() => IsListRecent && ServerClock.GetCurrentTime().TimeOfDay >= FreshDuration;

    /// <summary>Starts with an empty list after a login.</summary>
    public void InitLogin(bool hasMail)
    {
        ResetRequest();
        mDicMailInfo.Clear();
        UpdateTabBadges();
        IsReceiveNewMail = hasMail;
    }

    /// <summary>Forgets the current request, because it isn't answered after the connection has changed.</summary>
    public void ResetRequest() => (isRequested, mailReloadTime) = (false, DateTime.MinValue);

    /// <summary>Requests the list in advance, so that the player doesn't have to wait at the mailbox.</summary>
    public void RequestIfStale()
    {
        if (isRequested || IsListRecent || !Network.IsConnectToGameServer()) return;
        isRequested = true;
        Network.Send(new sGAME_REQ_OPEN_MAIL());
    }

    /// <summary>Takes the server's number of letters. If some are new, the list is requested again.</summary>
    public void HandleMailCount(int letterCount)
    {
        if (!IsListRecent || letterCount <= mDicMailInfo.Count) return;
        IsReceiveNewMail = true;
        RequestAgain();
    }

    public static bool isShopMail(MAIL_INFO mail) => mail.contentId == (ushort)eMAIL_CONTENT_ID.MAIL_CONTENT_INAPP;

    public static bool isFriendShipMail(MAIL_INFO mail) => mail.contentId == (ushort)eMAIL_CONTENT_ID.MAIL_CONTENT_FRIEND_GIFT_REWARD;

    public static eMAIL_TYPE GetCategory(MAIL_INFO mail) =>
        isShopMail(mail) ? eMAIL_TYPE.SHOP : isFriendShipMail(mail) ? eMAIL_TYPE.FRIENDSHIP : eMAIL_TYPE.CONTENT;

    /// <summary>Requests the presents in letters. They may affect running packages, so these are fetched first.</summary>
    /// <param name="mails">Each letter with the player's choice, if it contains several items to choose from.</param>
    public void Receive(IReadOnlyList<(long Mail, byte Choice)> mails) => RequestPackages(() => ReadMails(mails));

    /// <summary>
    /// Requests the presents in all these letters. A letter with a package that the player already has and that still pays has to wait, and
    /// the player is told so.
    /// </summary>
    public void ReceiveAll(IReadOnlyList<MAIL_INFO> mails) => RequestPackages(() =>
    {
        HashSet<(byte, int)> newPackages = [];
        (long, byte)[] claimableMails = [.. mails.Where(mail => !PaidPackages.PaysOverTime((eITEM_TYPE)mail.attachType)
            || !PaidPackages.Instance.IsRunning((eITEM_TYPE)mail.attachType, mail.attachId)
            && newPackages.Add((mail.attachType, mail.attachId)))
            .Select(static mail => (mail.mailUniqueId, (byte)0))];
        if (claimableMails.Length < mails.Count) UIWindowManager.Instance?.ShowInstancePopup("MAIL_PACKAGE_WAITS");
        if (claimableMails.Length > 0) ReadMails(claimableMails);
    });

    static void RequestPackages(Action onReceived) => Network.networkInfoHelper.RequestInfos(
        [eSERVER_GAME_REQ.GAME_REQ_GRADEUP_PACKAGE_INFO, eSERVER_GAME_REQ.GAME_REQ_PERIOD_PACKAGE_INFO], onReceived);

    void ReadMails(IReadOnlyList<(long Mail, byte Choice)> mails) => Network.GAME_REQ_READ_MAIL(mails).Await(onRefused: RequestAgain);

    /// <summary>
    /// Requests the list again, because it differs from the server's: letters have expired, or were taken on another device.
    /// </summary>
    void RequestAgain()
    {
        SetServerMailReloadTime(new DBTIMESTAMP());
        RequestIfStale();
    }
}
