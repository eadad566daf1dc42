namespace Plumefrolic.Server;

/// <summary>Who plays: an account, and the line to its game.</summary>
/// <param name="line">Null for somebody who is away while others change the account.</param>
sealed class Player(Line? line)
{
    readonly List<AsyncSocketClass> notices = [];
    readonly List<Action> errands = [];
    Account? account;
    bool hasAnswered;

    /// <summary>Whose place the player has taken; null before the login.</summary>
    public long? Key { get; set; }

    /// <summary>Null before the login.</summary>
    public Paces? Paces { get; set; }

    /// <exception cref="Refusal">Nobody has logged in.</exception>
    public Account Account
    {
        get => account ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_AUTHFAILED);
        set => account = value;
    }

    /// <summary>Letters that are nowhere stored: they tell that nothing can be.</summary>
    public IReadOnlyList<MAIL_INFO> Loose { get; set; } = [];

    /// <summary>Held while something happens to the account.</summary>
    public SemaphoreSlim? Turn { get; set; }

    public bool HasAccount => account is not null;

    public Line? Line => line;

    /// <summary>Goes out after the answer, when all that the request changed is stored.</summary>
    public void Tell(AsyncSocketClass notice) => notices.Add(notice);

    /// <summary>What will go out after the answer.</summary>
    public IReadOnlyList<AsyncSocketClass> Notices => notices;

    /// <summary>Does something when the request is stored and answered, such as to tell others.</summary>
    public void Afterwards(Action errand) => errands.Add(errand);

    /// <summary>
    /// Lets the answer out before its time, so that it comes before what others say from now on. Only for requests that change nothing in
    /// the account.
    /// </summary>
    public void Answer(Answer answer)
    {
        hasAnswered = true;
        line?.Answer(answer);
    }

    /// <summary>
    /// Lets the player hear only after his answer what others say from now on. It may be newer than the answer, which would undo it in his
    /// game.
    /// </summary>
    public void HoldNews() => line?.HoldNews();

    /// <summary>Ends a request: the answer, if it isn't out yet, and what there is to say after it.</summary>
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

    /// <summary>The request is refused: nothing of it has happened.</summary>
    public void Forget()
    {
        notices.Clear();
        errands.Clear();
    }
}
