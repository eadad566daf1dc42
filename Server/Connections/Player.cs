namespace Plumefrolic.Server;

/// <summary>A player: the account and the connection to the game.</summary>
/// <param name="line">Null for an offline player whose account is changed by others.</param>
sealed class Player(Line? line)
{
    readonly List<AsyncSocketClass> notices = [];
    readonly List<Action> errands = [];
    Account? account;
    bool hasAnswered;

    /// <summary>The key of the player's account; null before the login.</summary>
    public long? Key { get; set; }

    /// <summary>Null before the login.</summary>
    public RequestLimiters? RequestLimiters { get; set; }

    /// <exception cref="Refusal">The player isn't logged in.</exception>
    public Account Account
    {
        get => account ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_AUTHFAILED);
        set => account = value;
    }

    /// <summary>Mails that aren't saved, because they report that the disk can't be written.</summary>
    public IReadOnlyList<MAIL_INFO> UnsavedMails { get; set; } = [];

    /// <summary>The lock that is held during changes of the account.</summary>
    public SemaphoreSlim? Turn { get; set; }

    public bool HasAccount => account is not null;

    public Line? Line => line;

    /// <summary>Sends a notice after the answer, when all changes of the request have been saved.</summary>
    public void Tell(AsyncSocketClass notice) => notices.Add(notice);

    /// <summary>The notices that will be sent after the answer.</summary>
    public IReadOnlyList<AsyncSocketClass> Notices => notices;

    /// <summary>Runs an action after the request has been saved and answered, for example to notify other players.</summary>
    public void Afterwards(Action errand) => errands.Add(errand);

    /// <summary>
    /// Sends the answer early, so that it arrives before any further notices. Only for requests that don't change the account.
    /// </summary>
    public void Answer(Answer answer)
    {
        hasAnswered = true;
        line?.Answer(answer);
    }

    /// <summary>
    /// Holds back notices until the answer has been sent. They can be newer than the answer, which would overwrite them in the game.
    /// </summary>
    public void HoldNews() => line?.HoldNews();

    /// <summary>Ends a request: sends the answer, if necessary, and then the notices.</summary>
    public void Finish(Answer? answer)
    {
        if (answer is not null && !hasAnswered) line?.Answer(answer);
        foreach (AsyncSocketClass notice in notices) line?.Answer(notice);
        line?.TellNews();
        notices.Clear();
        hasAnswered = false;
        foreach (Action errand in errands) errand();
        errands.Clear();
    }

    /// <summary>Drops all notices and actions of a request that was refused.</summary>
    public void Forget()
    {
        notices.Clear();
        errands.Clear();
    }
}
