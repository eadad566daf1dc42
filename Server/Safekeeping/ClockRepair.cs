using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>
/// Repairs accounts after the clock was wrong. Whenever a player returns after a day or more, all records that depend on the calendar are
/// saved. If the clock turns out to have been ahead, these records are restored, together with mails and stamp cards that had expired, and
/// other dates in the future are replaced by the current time. A clock that is behind does no harm. Once it is right again, only the time
/// limits of everything received in the meantime are restarted: mails, coupons, offers, stamp cards and the event for new players.
/// </summary>
sealed class ClockRepair
{
    static readonly TimeSpan MinAbsence = TimeSpan.FromDays(1);

    /// <summary>How long a new account may have existed only under the wrong time.</summary>
    static readonly TimeSpan NewAccountPeriod = TimeSpan.FromDays(7);

    const int MaxStates = 5;

    const string Table = """
        CREATE TABLE IF NOT EXISTS earlier (player INTEGER, at INTEGER, made INTEGER NOT NULL, kind TEXT, id INTEGER, content TEXT NOT NULL,
            sum INTEGER, PRIMARY KEY (player, at, kind, id)) WITHOUT ROWID;
        """;

    /// <summary>
    /// The records that depend on the calendar: days, weeks, seasons, limits, and what was paid for them. Nothing that the player owns.
    /// </summary>
    static readonly string CalendarRecordKinds = string.Join(", ", ((string[])
    [
        "Calendar", "Day", "EventMission", nameof(Welcome), nameof(GoalSheet), nameof(LoginBoardSheet), nameof(LoginTrackSheet),
        nameof(CONTINUE_LOGIN_CHAR_INFO),
        nameof(MISSION_DAILY_INFO), nameof(MISSION_WEEKLY_INFO), nameof(BIRDIE_PASS_MISSION_INFO), nameof(TRI_MODE_FULL_INFO),
        nameof(PinSeason), nameof(MatchStanding),
        nameof(TeamStanding), nameof(TOUR_INFO), nameof(OPENINVITATIONAL_INFO), nameof(InvitationalFeats), nameof(SHOP_BUY_LIMIT_INFO),
        nameof(WORKSHOP_LIMIT_INFO),
        nameof(LEARNING_MODE_INFO), nameof(LEARNING_MODE_CLEAR_INFO), nameof(WarPay), nameof(ClanPay),
        nameof(ClanSeasonPay),
    ]).Select(static kind => $"'{kind}'"));

    static readonly string SaveCalendarRecords =
        "INSERT OR REPLACE INTO earlier SELECT player, $2, $3, kind, id, content, sum FROM record "
        + $"WHERE player = $1 AND kind IN ({CalendarRecordKinds})";

    static readonly string DeleteCalendarRecords = $"DELETE FROM record WHERE player = $1 AND kind IN ({CalendarRecordKinds})";

    /// <summary>Also restores mails that were deleted unread because they had expired by the wrong clock.</summary>
    const string RestoreRecords =
        "INSERT OR IGNORE INTO record (player, kind, id, content, sum) "
        + "SELECT player, kind, id, content, sum FROM earlier WHERE player = $1 AND at = $2";

    /// <summary>Replaces the new stamp card with the previous one.</summary>
    const string RestoreCard = """
        INSERT OR REPLACE INTO record (player, kind, id, content, sum) SELECT player, kind, id, content, sum FROM earlier WHERE player = $1
            AND at = $2 AND kind = $3 AND id = $4
        """;

    const string SaveRecord = """
        INSERT OR REPLACE INTO earlier SELECT player, $2, $3, kind, id, content, sum FROM record WHERE player = $1 AND kind = $4 AND id = $5
        """;

    const string DeleteOldStates =
        "DELETE FROM earlier WHERE player = $1 AND at NOT IN (SELECT DISTINCT at FROM earlier WHERE player = $1 ORDER BY at DESC LIMIT $2)";

    const string FindEarlier = "SELECT max(at) FROM earlier WHERE player = $1 AND at <= $2 AND made > $2";

    /// <summary>These detect dates in the future themselves, because their dates belong to their ids.</summary>
    static readonly string[] SelfCorrectingKinds = [nameof(TOUR_INFO), nameof(OPENINVITATIONAL_INFO)];

    readonly Store store;

    public ClockRepair(Store store)
    {
        this.store = store;
        store.Create(Table);
    }

    TimeProvider Clock => store.Clock;

    /// <summary>
    /// Saves the state of a player who comes after a while, because the clock may be wrong. Dates in the future are corrected.
    /// </summary>
    /// <returns>Whether anything in the account may have changed.</returns>
    public async Task<bool> OnLogin(Account account)
    {
        DateTime last = account.Profile.LastLogin, now = Clock.Now;
        RestartTimeLimits(account); // always, because a player who was online during a restart didn't log in
        if (last == default || now - last < MinAbsence) return false;
        if (account.HasChanges) await store.Save(account);
        long[] expired =
            [.. account.All<MAIL_INFO>().Where(mail => mail.validDate.ToDateTime() <= now).Select(static mail => mail.mailUniqueId)];
        long[] cards = FindStampCards(account, static _ => true);
        await store.Write(database =>
        {
            CorrectFutureDates(database, account.Key, Clock.LatestValidDate);
            Store.Execute(database, SaveCalendarRecords, account.Key, last.Ticks, now.Ticks);
            foreach (long mail in expired) Store.Execute(database, SaveRecord, account.Key, last.Ticks, now.Ticks, nameof(MAIL_INFO), mail);
            foreach (long card in cards)
                Store.Execute(database, SaveRecord, account.Key, last.Ticks, now.Ticks, nameof(GACHA_POINT_CLIENT_INFO), card);
            Store.Execute(database, DeleteOldStates, account.Key, MaxStates);
        }, account.Key);
        return true;
    }

    /// <summary>
    /// Restarts the time limits of everything that came while the clock was behind, because nobody knows how long ago that was.
    /// </summary>
    void RestartTimeLimits(Account account)
    {
        foreach (MAIL_INFO mail in account.All<MAIL_INFO>().Where(mail => Clock.WasBehind(mail.sendDate)).ToArray())
            account.All<MAIL_INFO>()
                .Change(mail.mailUniqueId, changed => (changed.sendDate, changed.validDate) = FromNow(changed.sendDate, changed.validDate));
        foreach (COUPON_INFO coupon in account.All<COUPON_INFO>().Where(coupon => Clock.WasBehind(coupon.startDate)).ToArray())
            account.All<COUPON_INFO>()
                .Change(coupon.couponUniqueId,
                    changed => (changed.startDate, changed.endDate) = FromNow(changed.startDate, changed.endDate));
        foreach (CONDITION_PACKAGE_INFO offer in account.All<CONDITION_PACKAGE_INFO>()
            .Where(offer => ConditionOffers.IsAnnounced(offer) && Clock.WasBehind(offer.startDate)).ToArray())
            account.All<CONDITION_PACKAGE_INFO>().Change(offer.packageId, changed => changed.startDate = Clock.Now.DBTIMESTAMP());
        foreach (long card in FindStampCards(account, Clock.WasBehind))
            account.All<GACHA_POINT_CLIENT_INFO>().Change(card, changed => changed.startDate = Clock.Now.DBTIMESTAMP());
        if (account.All<Welcome>()[0] is { } welcome && Clock.WasBehind(welcome.End)) // its start stays, because progress depends on it
            account.All<Welcome>().Change(0, changed => changed.End = Clock.Now.Date + (changed.End - changed.Begun.Date));
    }

    /// <summary>The ids of the stamp cards for boxes whose start date meets a condition.</summary>
    static long[] FindStampCards(Account account, Func<DBTIMESTAMP, bool> isWanted) =>
        [.. Enum.GetValues<eGACHA_POINT_TYPE>().Select(static kind => (long)kind)
            .Where(card => account.All<GACHA_POINT_CLIENT_INFO>()[card] is { } stampCard && isWanted(stampCard.startDate))];

    (DBTIMESTAMP Begin, DBTIMESTAMP End) FromNow(DBTIMESTAMP begin, DBTIMESTAMP end) =>
        (Clock.Now.DBTIMESTAMP(), (Clock.Now + (end.ToDateTime() - begin.ToDateTime())).DBTIMESTAMP());

    /// <summary>Whether the player's last visit lies in the future.</summary>
    public bool IsAhead(Account account) => account.Profile.LastLogin > Clock.LatestValidDate;

    /// <returns>False if the current time is more likely to be wrong.</returns>
    public async Task<bool> UndoWrongClock(Account account)
    {
        DateTime latest = Clock.LatestValidDate;
        long[] cards = FindStampCards(account, date => date.ToDateTime() > latest);
        bool wasAhead = false;
        await store.Write(database =>
        {
            using SqliteCommand find = Store.CreateCommand(database, FindEarlier, account.Key, latest.Ticks);
            long? earlier = find.ExecuteScalar() as long?;
            wasAhead = earlier is not null || WasNewWhileAhead(account);
            if (!wasAhead) return;
            if (earlier is { } at)
            {
                Store.Execute(database, DeleteCalendarRecords, account.Key);
                Store.Execute(database, RestoreRecords, account.Key, at);
                foreach (long card in cards) Store.Execute(database, RestoreCard, account.Key, at, nameof(GACHA_POINT_CLIENT_INFO), card);
            }
            Store.Execute(database, "DELETE FROM earlier WHERE player = $1 AND made > $2", account.Key, latest.Ticks);
            CorrectFutureDates(database, account.Key, latest);
        }, account.Key);
        if (wasAhead) Console.Error.WriteLine($"The clock was wrong at the last login of player {account.Key}. The account is corrected.");
        return wasAhead;
    }

    /// <summary>Whether the player was new while the clock was ahead, so that there is no earlier state.</summary>
    bool WasNewWhileAhead(Account account) =>
        account.All<Welcome>()[0] is { Kind: eUSER_CRITERION_TYPE.NEW } welcome && welcome.Begun > Clock.LatestValidDate
        && account.Profile.LastLogin - welcome.Begun < NewAccountPeriod;

    void CorrectFutureDates(SqliteConnection database, long player, DateTime latest)
    {
        foreach (ChecksummedRecord record in ChecksummedRecord.Read(
            database, "WHERE player = $1 AND (content LIKE '%\"year\":2%' OR content LIKE '%\"20%')", player).ToArray())
            if (!SelfCorrectingKinds.Contains(record.Kind) && JsonNode.Parse(record.Text) is { } content
                && CorrectFutureDates(content, latest))
                Store.Save(database, player, new StoredRecord(record.Kind, record.Id, content.ToJsonString()));
    }

    /// <summary>Nothing can have happened later than now. Only end dates may lie in the future.</summary>
    bool CorrectFutureDates(JsonNode content, DateTime latest)
    {
        bool isChanged = false;
        if (content is JsonArray all)
            foreach (JsonNode? part in all)
                if (part is not null) isChanged |= CorrectFutureDates(part, latest);
        if (content is not JsonObject fields) return isChanged;
        foreach ((string name, JsonNode? value) in fields.ToArray())
        {
            if (value is null || IsEnd(name)) continue;
            if (ReadTime(value) is not { } time)
            {
                isChanged |= CorrectFutureDates(value, latest);
            }
            else if (time > latest)
            {
                fields[name] = value is JsonObject ? JsonNode.Parse(RecordJson.Write(Clock.Now.DBTIMESTAMP()))
                    : JsonValue.Create(time.TimeOfDay == default ? Clock.Now.Date : Clock.Now); // pure dates stay pure dates
                isChanged = true;
            }
        }
        return isChanged;
    }

    static DateTime? ReadTime(JsonNode value) => value switch
    {
        JsonObject stamp when stamp.ContainsKey(nameof(DBTIMESTAMP.year)) =>
            RecordJson.Read<DBTIMESTAMP>(stamp.ToJsonString()).ToDateTime(),
        JsonValue text when text.TryGetValue(out DateTime time) => time,
        _ => null,
    };

    static bool IsEnd(string name) =>
        ((string[])["valid", "until", "end", "expiration", "next"]).Any(end => name.StartsWith(end, StringComparison.OrdinalIgnoreCase));
}
