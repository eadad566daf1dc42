namespace Plumefrolic.Server;

/// <summary>A player: the account and the connection to the game.</summary>
/// <param name="connection">Null for an offline player whose account is changed by others.</param>
sealed class Player(GameConnection? connection)
{
    readonly List<AsyncSocketClass> notices = [];
    readonly List<Action> actions = [];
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
    public SemaphoreSlim? AccountLock { get; set; }

    public bool HasAccount => account is not null;

    public GameConnection? Connection => connection;

    /// <summary>Sends a notice after the answer, when all changes of the request have been saved.</summary>
    public void Tell(AsyncSocketClass notice) => notices.Add(notice);

    /// <summary>The notices that will be sent after the answer.</summary>
    public IReadOnlyList<AsyncSocketClass> Notices => notices;

    /// <summary>Runs an action after the request has been saved and answered, for example to notify other players.</summary>
    public void Afterwards(Action action) => actions.Add(action);

    /// <summary>
    /// Sends the answer early, so that it arrives before any further notices. Only for requests that don't change the account.
    /// </summary>
    public void Answer(Answer answer)
    {
        hasAnswered = true;
        connection?.Answer(answer);
    }

    /// <summary>
    /// Holds back notices until the answer has been sent. They can be newer than the answer, which would overwrite them in the game.
    /// </summary>
    public void HoldNotices() => connection?.HoldNotices();

    /// <summary>Ends a request: sends the answer, if necessary, and then the notices.</summary>
    public void Finish(Answer? answer)
    {
        if (answer is not null && !hasAnswered) connection?.Answer(answer);
        foreach (AsyncSocketClass notice in notices) connection?.Answer(notice);
        connection?.SendHeldNotices();
        notices.Clear();
        hasAnswered = false;
        foreach (Action action in actions) action();
        actions.Clear();
    }

    /// <summary>Drops all notices and actions of a request that was refused.</summary>
    public void DiscardPending()
    {
        notices.Clear();
        actions.Clear();
    }
}
