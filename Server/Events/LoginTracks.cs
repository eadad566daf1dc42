/*
 * Keeps one active series per account: LoginTrackSheet holds the current golfer and the last
 * reward time, and a CONTINUE_LOGIN_CHAR_INFO per golfer holds the count and state. Choose begins
 * a series, Reward advances it by one day and ends it after the last prize, and RepairStreak moves
 * the last time so that Reward works again after a gap. Days are compared by the DAILY_LOGIN
 * reset, not by 24-hour spans.
 */
namespace Plumefrolic.Server;

/// <summary>
/// The rewards for consecutive login days with a golfer. A missed day ends the series, unless the player pays to continue it.
/// </summary>
sealed class LoginTracks(Mailbox mails, TimeProvider clock)
{
    /// <summary>
    /// Also defines the length of a series: a golfer without a prize for day 1 has none, and the
    /// first day without a prize marks the end.
    /// </summary>
    readonly Dictionary<(eCHAR_TYPE Golfer, int Day), Payment> prizes = TableRow.Read("CONTINUELOGIN_REWARD").ToDictionary(
        static row => (Enum.Parse<eCHAR_TYPE>(row.Text("CHARACTER")), row.Int("DAY_COUNT")),
        static row => Prices.Reward(row, "REWARD_COUNT"));

    /// <summary>The time of the last reward. If the clock was behind then, the real time is unknown, and no day counts as missed.</summary>
    DateTime GetLastRewardTime(Account account) =>
        account.Get<LoginTrackSheet>().Last is var last && clock.WasBehind(last) ? clock.Now.AddDays(-1) : last;

    /// <summary>Negative only if the clock has been set back.</summary>
    int DaysSinceLast(Account account) =>
        (ResetTimes.GetDay("DAILY_LOGIN", clock.Now) - ResetTimes.GetDay("DAILY_LOGIN", GetLastRewardTime(account))).Days;

    /// <summary>
    /// A new state isn't saved until a caller puts it into the account.
    /// </summary>
    static CONTINUE_LOGIN_CHAR_INFO GetState(Account account, eCHAR_TYPE golfer) =>
        account.All<CONTINUE_LOGIN_CHAR_INFO>()[(long)golfer] ?? new CONTINUE_LOGIN_CHAR_INFO { charType = golfer };

    /// <summary>
    /// Looks only at owned golfers that have a series, so getting another such golfer can make this
    /// false again.
    /// </summary>
    bool IsFinished(Account account) => account.All<CHARACTER_INFO>().Select(static golfer => (eCHAR_TYPE)golfer.slotIndex)
        .All(golfer => !prizes.ContainsKey((golfer, 1))
            || GetState(account, golfer).charState == eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_FINISH);

    CONTINUE_LOGIN_USER_INFO GetInfo(Account account)
    {
        eCHAR_TYPE golfer = account.Get<LoginTrackSheet>().Now;
        return new CONTINUE_LOGIN_USER_INFO
        {
            nowCharType = golfer,
            userState = golfer != eCHAR_TYPE.NONE ? eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_PROGRESS
                : IsFinished(account) ? eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_FINISH : eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_NONE,
        };
    }

    /// <summary>
    /// A reward on Monday leaves the series intact on Tuesday (1 day) and broken on Wednesday (2
    /// days). Before the first reward nothing can break, because the last time may stem from an
    /// earlier golfer.
    /// </summary>
    bool IsStreakBroken(Account account) => account.Get<LoginTrackSheet>() is { Now: not eCHAR_TYPE.NONE } sheet
        && GetState(account, sheet.Now).bestLoginCount > 0 && DaysSinceLast(account) > 1;

    public void GetInfo(Player player, sGAME_REQ_CONTINUE_LOGIN_INFO request, sGAME_ANS_CONTINUE_LOGIN_INFO answer)
    {
        // The position in the array is the golfer's number.
        for (int i = 0; i < answer.charInfos.Length; i++) answer.charInfos[i] = GetState(player.Account, (eCHAR_TYPE)i);
        (answer.userInfo, answer.lastLoginTime, answer.isCutOffLogin) =
            (GetInfo(player.Account), GetLastRewardTime(player.Account).DBTIMESTAMP(), IsStreakBroken(player.Account));
    }

    /// <summary>Starts a series with a golfer. Only one can be active, and each golfer can be chosen once.</summary>
    public void Choose(Player player, sGAME_REQ_CONTINUE_LOGIN_CHANGE request, sGAME_ANS_CONTINUE_LOGIN_CHANGE answer)
    {
        Account account = player.Account;
        Characters.RequireOwned(account, [request.charType]);
        CONTINUE_LOGIN_CHAR_INFO golfer = GetState(account, request.charType);
        // A finished golfer keeps that state, which prevents a second run for the same prizes.
        if (account.Get<LoginTrackSheet>().Now != eCHAR_TYPE.NONE || golfer.charState != eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_NONE
            || !prizes.ContainsKey((request.charType, 1))) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_CHAR_STATE);
        golfer.charState = eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_PROGRESS;
        account.All<CONTINUE_LOGIN_CHAR_INFO>().Put((long)golfer.charType, golfer);
        // Last stays as it is. Reward ignores it while the count is 0, so the first prize can be
        // claimed on the same day.
        account.Change<LoginTrackSheet>(sheet => sheet.Now = golfer.charType);
        (answer.userInfo, answer.charInfo) = (GetInfo(account), golfer);
    }

    public void Reward(Player player, sGAME_REQ_CONTINUE_LOGIN_COMPLETE request, sGAME_ANS_CONTINUE_LOGIN_COMPLETE answer)
    {
        Account account = player.Account;
        LoginTrackSheet sheet = account.Get<LoginTrackSheet>();
        CONTINUE_LOGIN_CHAR_INFO golfer = GetState(account, request.charType);
        // NONE needs its own check, since a request with NONE would match a player without an
        // active series.
        if (sheet.Now != request.charType || sheet.Now == eCHAR_TYPE.NONE) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_CHAR_STATE);
        // Less than 1 covers the same day and also negative values after the clock was set back.
        if (golfer.bestLoginCount > 0 && DaysSinceLast(account) < 1) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM);
        // The client must name the next day: after 3 rewards only 4 is accepted. A broken series
        // is refused until it is repaired.
        if (IsStreakBroken(account) || request.loginCount != golfer.bestLoginCount + 1
            || !prizes.TryGetValue((golfer.charType, request.loginCount), out Payment prize))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_MATCH_LOGIN_COUNT);
        golfer.bestLoginCount++;
        // If the prizes end at day 7, claiming day 7 finds none for day 8. The golfer is then
        // finished, and Now returns to NONE so that Choose accepts another.
        bool isLast = !prizes.ContainsKey((golfer.charType, golfer.bestLoginCount + 1));
        if (isLast) golfer.charState = eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_FINISH;
        account.All<CONTINUE_LOGIN_CHAR_INFO>().Put((long)golfer.charType, golfer);
        account.Change<LoginTrackSheet>(changed => (changed.Now, changed.Last) = (isLast ? eCHAR_TYPE.NONE : changed.Now, clock.Now));
        mails.Post(player, eMAIL_CONTENT_ID.MAIL_CONTENT_CONTINUE_LOGIN, prize);
        (answer.userInfo, answer.charInfo, answer.lastLoginTime) = (GetInfo(account), golfer, clock.Now.DBTIMESTAMP());
    }

    /// <summary>Continues the series as if the last reward had been claimed yesterday.</summary>
    public void RepairStreak(Player player, sGAME_REQ_CONTINUE_LOGIN_SPLICE request, sGAME_ANS_CONTINUE_LOGIN_SPLICE answer)
    {
        // Ensures that nobody pays for a series that is still intact.
        if (!IsStreakBroken(player.Account)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_CHAR_STATE);
        Checkout.Take(player.Account, LoginStreakRepair.Currency, LoginStreakRepair.Price);
        // A distance of exactly one day is neither broken nor already claimed. The count is
        // untouched, so a series of 4 goes on with day 5 today.
        player.Account.Change<LoginTrackSheet>(sheet => sheet.Last = clock.Now.AddDays(-1));
        (answer.payCashCount, answer.lastLoginTime) = (LoginStreakRepair.Price, player.Account.Get<LoginTrackSheet>().Last.DBTIMESTAMP());
    }
}
