/*
 * Runs the fair games on three linked tables: a fair's GROUP_ID leads to its games, and a game's
 * EVENT_ID to its stages. StartGame checks the request against them and the saved progress, takes
 * the price and returns an OpenStage, whose Season carries the EVENT_ID. Pay uses that as the key
 * to record the cleared stage, which unlocks the next one and finally Reward. Ticket counts aren't
 * updated by a timer: Refill derives them from the stored time, and GetTickets adds granted ones.
 */
namespace Plumefrolic.Server;

/// <summary>The fairs: their tickets, the player's progress in their games, and the reward for completing all of them.</summary>
sealed class Fairs(TimeProvider clock)
{
    readonly IReadOnlyList<TableRow> fairs = TableRow.Read("EVENT_MODE_SCHEDULE_TABLE");
    readonly ILookup<int, TableRow> games = TableRow.Read("EVENT_MODE_RULE_TABLE").ToLookup(static row => row.Int("GROUP_ID"));
    readonly ILookup<int, TableRow> stages = TableRow.Read("EVENT_MODE_STAGE_TABLE").ToLookup(static row => row.Int("EVENT_ID"));
    readonly Dictionary<int, TableRow> tickets = TableRow.Read("EVENT_MODE_TICKET_TABLE").ToDictionary(static row => row.Int("ID"));

    public void GetInfo(Player player, sGAME_REQ_EVENT_MODE_INFO request, sGAME_ANS_EVENT_MODE_INFO answer)
    {
        answer.eventModeInfos.AddRange(player.Account.All<EVENT_MODE_FULL_INFO>());
        // GetTickets saves only when it adds granted tickets, so the loop below also stores counts
        // that come from the refill alone.
        answer.eventModeTickets.AddRange(tickets.Keys.Select(id => GetTickets(player.Account, id)));
        foreach (EVENT_MODE_TICKET_FULL_INFO ticket in answer.eventModeTickets)
            player.Account.All<EVENT_MODE_TICKET_FULL_INFO>().Put(ticket.id, ticket);
    }

    /// <summary>
    /// Returns the refilled tickets, and adds those from rewards, as far as the counter allows. The others stay in the account.
    /// </summary>
    EVENT_MODE_TICKET_FULL_INFO GetTickets(Account account, int id)
    {
        EVENT_MODE_TICKET_FULL_INFO ticketInfo = Refill(account, id);
        if (Grant.Find(account, eITEM_TYPE.EVENT_TICKET, id) is not { Count: > 0 and var granted }) return ticketInfo;
        // The counter is a byte. With 250 tickets and 10 granted, 5 are added and 5 remain granted
        // for a later call.
        int added = Math.Min(granted, byte.MaxValue - ticketInfo.cnt);
        ticketInfo.cnt += (byte)added;
        Grant.Take(account, eITEM_TYPE.EVENT_TICKET, id, added);
        account.All<EVENT_MODE_TICKET_FULL_INFO>().Put(id, ticketInfo);
        return ticketInfo;
    }

    /// <summary>
    /// Calculates the current number of tickets from the last one and the time since then. A clock that is set back doesn't reduce it.
    /// </summary>
    EVENT_MODE_TICKET_FULL_INFO Refill(Account account, int id)
    {
        TableRow row = tickets[id];
        int max = row.Int("CHARGE_MAX");
        DateTime now = clock.Now;
        // A player without a record starts with a full set.
        if (account.All<EVENT_MODE_TICKET_FULL_INFO>()[id] is not { } stored) return CreateInfo(max, now);
        DateTime lastChargeTime = stored.lastChargedTime.ToDateTime();
        // Granted tickets can lift the count above CHARGE_MAX, and it isn't cut back. Moving the
        // time to now means that the wait for the next ticket begins when one is spent, not while
        // the counter was full.
        if (stored.cnt >= max || lastChargeTime > now) return CreateInfo(stored.cnt, now);
        var interval = TimeSpan.FromMinutes(row.Int("CHARGE_TIME"));
        // Whole intervals only. With an interval of 30 minutes and 70 minutes passed, 2 tickets
        // are gained and the stored time advances by 60 minutes, so the remaining 10 count towards
        // the next ticket.
        long gained = (now - lastChargeTime).Ticks / interval.Ticks;
        return stored.cnt + gained >= max ? CreateInfo(max, now)
            : CreateInfo((int)(stored.cnt + gained), lastChargeTime + gained * interval);

        EVENT_MODE_TICKET_FULL_INFO CreateInfo(int count, DateTime since) =>
            new() { id = id, cnt = (byte)count, lastChargedTime = since.DBTIMESTAMP() };
    }

    /// <summary>Starts a game, and takes its price in tickets.</summary>
    /// <exception cref="Refusal">The fair is closed, a previous game isn't completed, or there are too few tickets.</exception>
    internal OpenStage StartGame(Player player, sGAME_REQ_SINGLE_GAME_START_EVENT request)
    {
        TableRow? fair = fairs.FirstOrDefault(fair => fair.Int("GROUP_ID") == request.groupID);
        if (fair is null || clock.Now < fair.Date("TIME_OPEN") || clock.Now >= fair.Date("TIME_CLOSE_READY"))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EVENT_DATE);
        int clearedStage = player.Account.All<EVENT_MODE_FULL_INFO>()[request.eventID]?.clearedStage ?? 0;
        // The game must belong to the requested group; otherwise the dates of an open fair would
        // admit a game of another one. Unknown ids give empty lookups and end in the refusal
        // below.
        TableRow? stage = games[request.groupID].Any(game => game.Int("EVENT_ID") == request.eventID)
            ? stages[request.eventID].FirstOrDefault(stage => stage.Int("STAGE") == request.stage) : null;
        // After stage 3, stages 1 to 4 can be played, and 5 is refused.
        if (stage is null || request.stage > clearedStage + 1) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_STAGE);
        int quest = stage.Int("PLAY_QUEST_ID");
        // Comes after all checks on the stage, so a refused request costs nothing.
        TakeTickets(player, Tasks.Find(quest));
        return new OpenStage { Season = request.eventID, Stage = request.stage, Quest = quest, IsFirst = request.stage > clearedStage };
    }

    void TakeTickets(Player player, TableRow quest)
    {
        // Only event tickets have the refilling counter; Tasks takes any other price.
        if (quest.Text("TICKET_TYPE") != nameof(eITEM_TYPE.EVENT_TICKET))
        {
            Tasks.TakePrice(player.Account, quest);
            return;
        }
        EVENT_MODE_TICKET_FULL_INFO ticketInfo = GetTickets(player.Account, quest.Int("TICKET_ID"));
        int price = quest.Int("TICKET_NCOUNT");
        // Also keeps the byte subtraction below from wrapping around.
        if (ticketInfo.cnt < price) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_TICKET);
        ticketInfo.cnt -= (byte)price;
        player.Account.All<EVENT_MODE_TICKET_FULL_INFO>().Put(ticketInfo.id, ticketInfo);
        player.Tell(new sGAME_NOT_EVENT_MODE_TICKET_UPDATE { ticketResult = ticketInfo });
    }

    public sGAME_NOT_EVENT_MODE_STAGE_REWARDS Pay(Account account, OpenStage stage)
    {
        EVENT_MODE_FULL_INFO progress = account.All<EVENT_MODE_FULL_INFO>()[stage.Season] ?? new EVENT_MODE_FULL_INFO { id = stage.Season };
        // Replaying an earlier stage must not lower the progress.
        progress.clearedStage = (byte)Math.Max(progress.clearedStage, stage.Stage);
        account.All<EVENT_MODE_FULL_INFO>().Put(stage.Season, progress);
        return new sGAME_NOT_EVENT_MODE_STAGE_REWARDS { stageClearRewards = Tasks.Pay(account, stage) };
    }

    /// <summary>Pays the reward for completing all games of a fair. This is still possible for some time after its end.</summary>
    public void Reward(Player player, sGAME_REQ_EVENT_MODE_COMPLETE_REWARD request, sGAME_ANS_EVENT_MODE_COMPLETE_REWARD answer)
    {
        RecordSet<EVENT_MODE_FULL_INFO> all = player.Account.All<EVENT_MODE_FULL_INFO>();
        // The request names only a game, so its fair is found through the group. No dates are
        // checked here.
        TableRow? fair = fairs.FirstOrDefault(fair => games[fair.Int("GROUP_ID")].Any(game => game.Int("EVENT_ID") == request.eventID));
        // Refuses a game that is unknown, not started, already rewarded or unfinished. Comparing
        // clearedStage with the number of stages relies on their being numbered from 1 without
        // gaps.
        if (fair is null || all[request.eventID] is not { completed: false } progress
            || progress.clearedStage < stages[request.eventID].Count())
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        // The mark makes a second request fail the check above.
        all.Change(request.eventID, static progress => progress.completed = true);
        answer.rewards = Grant.Pay(player.Account, Prices.Reward(fair, "REWARD_COUNT"));
    }
}
