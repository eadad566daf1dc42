using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>
/// Puts accounts right that have seen a clock which was wrong. Whenever a player comes after a day or more, what he has by the calendar is
/// kept as it was. If the clock then turns out to have been ahead, he gets it back, with the letters and cards of stamps that had run out,
/// and other dates that lie ahead become now. A clock that is behind changes nothing: all is well again when it is right. What came
/// meanwhile and is good for a while begins to run out then: letters, coupons, offers, cards of stamps and the welcome of who is new.
/// </summary>
sealed class Timelines
{
    static readonly TimeSpan Away = TimeSpan.FromDays(1);

    /// <summary>How long a new account may have known nothing but the wrong time.</summary>
    static readonly TimeSpan Young = TimeSpan.FromDays(7);

    const int MostKept = 5;

    const string Table = """
        CREATE TABLE IF NOT EXISTS earlier (player INTEGER, at INTEGER, made INTEGER NOT NULL, kind TEXT, id INTEGER, content TEXT NOT NULL, sum INTEGER,
            PRIMARY KEY (player, at, kind, id)) WITHOUT ROWID;
        """;

    /// <summary>
    /// What a player has by the calendar: days, weeks, seasons, limits, and what was paid for them. Nothing that he owns.
    /// </summary>
    static readonly string Sheets = string.Join(", ", ((string[])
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

    static readonly string Keep =
        $"INSERT OR REPLACE INTO earlier SELECT player, $2, $3, kind, id, content, sum FROM record WHERE player = $1 AND kind IN ({Sheets})";

    static readonly string Clear = $"DELETE FROM record WHERE player = $1 AND kind IN ({Sheets})";

    /// <summary>Letters that had run out by the wrong clock were thrown away unread.</summary>
    const string Return =
        "INSERT OR IGNORE INTO record (player, kind, id, content, sum) SELECT player, kind, id, content, sum FROM earlier WHERE player = $1 AND at = $2";

    /// <summary>A new card of stamps has taken the place of the last one.</summary>
    const string ReturnCard = """
        INSERT OR REPLACE INTO record (player, kind, id, content, sum) SELECT player, kind, id, content, sum FROM earlier WHERE player = $1 AND at = $2 AND kind = $3 AND id = $4
        """;

    const string KeepOne = """
        INSERT OR REPLACE INTO earlier SELECT player, $2, $3, kind, id, content, sum FROM record WHERE player = $1 AND kind = $4 AND id = $5
        """;

    const string Prune =
        "DELETE FROM earlier WHERE player = $1 AND at NOT IN (SELECT DISTINCT at FROM earlier WHERE player = $1 ORDER BY at DESC LIMIT $2)";

    const string FindEarlier = "SELECT max(at) FROM earlier WHERE player = $1 AND at <= $2 AND made > $2";

    /// <summary>These see for themselves that they lie ahead: their dates belong to their numbers.</summary>
    static readonly string[] Numbered = [nameof(TOUR_INFO), nameof(OPENINVITATIONAL_INFO)];

    readonly Store store;

    public Timelines(Store store)
    {
        this.store = store;
        store.Create(Table);
    }

    TimeProvider Clock => store.Clock;

    /// <summary>
    /// Keeps how things stand for somebody who comes after a while: the clock may be wrong. Dates that no visit of his explains are put
    /// right.
    /// </summary>
    /// <returns>Whether anything in the account may have changed.</returns>
    public async Task<bool> Come(Account account)
    {
        DateTime last = account.Profile.LastLogin, now = Clock.Now;
        BeginAnew(account); // a player who was here over a restart didn't log in then
        if (last == default || now - last < Away) return false;
        if (account.HasChanges) await store.Save(account);
        long[] over =
            [.. account.All<MAIL_INFO>().Where(mail => mail.validDate.ToDateTime() <= now).Select(static mail => mail.mailUniqueId)];
        long[] cards = StampCards(account, static _ => true);
        await store.Write(database =>
        {
            Redate(database, account.Key, Clock.Latest);
            Store.Execute(database, Keep, account.Key, last.Ticks, now.Ticks);
            foreach (long mail in over) Store.Execute(database, KeepOne, account.Key, last.Ticks, now.Ticks, nameof(MAIL_INFO), mail);
            foreach (long card in cards)
                Store.Execute(database, KeepOne, account.Key, last.Ticks, now.Ticks, nameof(GACHA_POINT_CLIENT_INFO), card);
            Store.Execute(database, Prune, account.Key, MostKept);
        }, account.Key);
        return true;
    }

    /// <summary>Nobody knows how long ago something came while the clock was behind.</summary>
    void BeginAnew(Account account)
    {
        foreach (MAIL_INFO mail in account.All<MAIL_INFO>().Where(mail => Clock.WasBehind(mail.sendDate)).ToArray())
            account.All<MAIL_INFO>()
                .Change(mail.mailUniqueId, late => (late.sendDate, late.validDate) = FromNow(late.sendDate, late.validDate));
        foreach (COUPON_INFO coupon in account.All<COUPON_INFO>().Where(coupon => Clock.WasBehind(coupon.startDate)).ToArray())
            account.All<COUPON_INFO>()
                .Change(coupon.couponUniqueId, late => (late.startDate, late.endDate) = FromNow(late.startDate, late.endDate));
        foreach (CONDITION_PACKAGE_INFO offer in account.All<CONDITION_PACKAGE_INFO>()
            .Where(offer => ConditionOffers.IsTold(offer) && Clock.WasBehind(offer.startDate)).ToArray())
            account.All<CONDITION_PACKAGE_INFO>().Change(offer.packageId, late => late.startDate = Clock.Now.DBTIMESTAMP());
        foreach (long card in StampCards(account, Clock.WasBehind))
            account.All<GACHA_POINT_CLIENT_INFO>().Change(card, late => late.startDate = Clock.Now.DBTIMESTAMP());
        if (account.All<Welcome>()[0] is { } welcome && Clock.WasBehind(welcome.End)) // what was done for it goes by its start
            account.All<Welcome>().Change(0, late => late.End = Clock.Now.Date + (late.End - late.Begun.Date));
    }

    /// <summary>The numbers of the cards for box stamps that were begun at certain times.</summary>
    static long[] StampCards(Account account, Func<DBTIMESTAMP, bool> begun) =>
        [.. Enum.GetValues<eGACHA_POINT_TYPE>().Select(static kind => (long)kind)
        .Where(card => account.All<GACHA_POINT_CLIENT_INFO>()[card] is { } known && begun(known.startDate))];

    (DBTIMESTAMP Begin, DBTIMESTAMP End) FromNow(DBTIMESTAMP begin, DBTIMESTAMP end) =>
        (Clock.Now.DBTIMESTAMP(), (Clock.Now + (end.ToDateTime() - begin.ToDateTime())).DBTIMESTAMP());

    /// <summary>Whether a player was here at a time that hasn't come yet.</summary>
    public bool IsAhead(Account account) => account.Profile.LastLogin > Clock.Latest;

    /// <returns>False if it is rather the present time that is wrong.</returns>
    public async Task<bool> PutRight(Account account)
    {
        DateTime latest = Clock.Latest;
        long[] cards = StampCards(account, begun => begun.ToDateTime() > latest);
        bool wasAhead = false;
        await store.Write(database =>
        {
            using SqliteCommand find = Store.Command(database, FindEarlier, account.Key, latest.Ticks);
            long? earlier = find.ExecuteScalar() as long?;
            wasAhead = earlier is not null || HasBegunAhead(account);
            if (!wasAhead) return;
            if (earlier is { } at)
            {
                Store.Execute(database, Clear, account.Key);
                Store.Execute(database, Return, account.Key, at);
                foreach (long card in cards) Store.Execute(database, ReturnCard, account.Key, at, nameof(GACHA_POINT_CLIENT_INFO), card);
            }
            Store.Execute(database, "DELETE FROM earlier WHERE player = $1 AND made > $2", account.Key, latest.Ticks);
            Redate(database, account.Key, latest);
        }, account.Key);
        if (wasAhead) Console.Error.WriteLine($"The clock was wrong at the last login of player {account.Key}. The account is corrected.");
        return wasAhead;
    }

    /// <summary>Somebody who was new then has nothing from before.</summary>
    bool HasBegunAhead(Account account) =>
        account.All<Welcome>()[0] is { Kind: eUSER_CRITERION_TYPE.NEW } welcome && welcome.Begun > Clock.Latest
        && account.Profile.LastLogin - welcome.Begun < Young;

    void Redate(SqliteConnection database, long player, DateTime latest)
    {
        foreach (SealedRecord record in SealedRecord.Read(
            database, "WHERE player = $1 AND (content LIKE '%\"year\":2%' OR content LIKE '%\"20%')", player).ToArray())
            if (!Numbered.Contains(record.Kind) && JsonNode.Parse(record.Text) is { } content && Redate(content, latest))
                Store.Save(database, player, new StoredRecord(record.Kind, record.Id, content.ToJsonString()));
    }

    /// <summary>What has happened can't have happened later than now. Ends may lie ahead.</summary>
    bool Redate(JsonNode content, DateTime latest)
    {
        bool isChanged = false;
        if (content is JsonArray all)
            foreach (JsonNode? part in all)
                if (part is not null) isChanged |= Redate(part, latest);
        if (content is not JsonObject fields) return isChanged;
        foreach ((string name, JsonNode? value) in fields.ToArray())
        {
            if (value is null || IsEnd(name)) continue;
            if (value is JsonObject stamp && stamp.ContainsKey(nameof(DBTIMESTAMP.year)))
            {
                if (RecordJson.Read<DBTIMESTAMP>(stamp.ToJsonString()).ToDateTime() <= latest) continue;
                fields[name] = JsonNode.Parse(RecordJson.Write(Clock.Now.DBTIMESTAMP()));
            }
            else if (value is JsonValue text && text.TryGetValue(out DateTime time))
            {
                if (time <= latest) continue;
                fields[name] = JsonValue.Create(time.TimeOfDay == default ? Clock.Now.Date : Clock.Now); // days stay days
            }
            else if (!Redate(value, latest))
            {
                continue;
            }
            isChanged = true;
        }
        return isChanged;
    }

    static bool IsEnd(string name) =>
        ((string[])["valid", "until", "end", "expiration", "next"]).Any(end => name.StartsWith(end, StringComparison.OrdinalIgnoreCase));
}
