namespace Plumefrolic.Server;

/// <summary>Dot bakes a tin of biscuits every few hours. When her shelf is full, she pauses until the player takes one.</summary>
sealed class BiscuitTins(TimeProvider clock)
{
    readonly EventCalendar events = new("TIMEEVENT", clock);
    readonly IReadOnlyList<TableRow> tins = TableRow.Read("REWARD_TIME_EVENT_TABLE");

    /// <summary>The tin for the player's grade; null if no event is running.</summary>
    TableRow? GetTin(Account account) => events.Running is { } running
        ? tins.FirstOrDefault(row => row.Int("EVENT_ID") == running.Id && row.Text("GRADE") == $"{account.Get<MatchStanding>().Info.grade}")
        : null;

    public void GetInfo(Player player, sGAME_REQ_REWARD_TIME_EVENT_INFO request, sGAME_ANS_REWARD_TIME_EVENT_INFO answer)
    {
        if (GetTin(player.Account) is { } tin) answer.eventInfo = Bake(player.Account, tin);
    }

    public void Open(Player player, sGAME_REQ_REWARD_TIME_EVENT_REWARD request, sGAME_ANS_REWARD_TIME_EVENT_REWARD answer)
    {
        if (GetTin(player.Account) is not { } tin || Bake(player.Account, tin).rewardableCount == 0)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM);
        player.Account.Change<REWARD_TIME_EVENT_INFO>(shelf =>
        {
            // restarts the clock of a full shelf
            if (shelf.rewardableCount == tin.Int("TIME_EVENT_BOX_MAX_COUNT")) shelf.lastChargedTime = clock.Now.DBTIMESTAMP();
            shelf.rewardableCount--;
        });
        answer.nowEventInfo = player.Account.Get<REWARD_TIME_EVENT_INFO>();
        answer.rewardItems = [Grant.Pay(player.Account, Prices.Reward(tin, "REWARD_COUNT"))];
    }

    /// <summary>Adds the tins since the last request. A new player finds the first one immediately.</summary>
    REWARD_TIME_EVENT_INFO Bake(Account account, TableRow tin)
    {
        REWARD_TIME_EVENT_INFO shelf = account.Get<REWARD_TIME_EVENT_INFO>();
        bool isNew = shelf.eventId != tin.Int("EVENT_ID");
        DateTime last = shelf.lastChargedTime.ToDateTime();
        TimeSpan interval = TimeSpan.FromMinutes(tin.Int("COOL_TIME"));
        if (isNew || last > clock.Now) last = clock.Now; // the clock may have been wrong
        long baked = isNew ? 1 : (long)((clock.Now - last) / interval);
        var updated = new REWARD_TIME_EVENT_INFO
        {
            eventId = tin.Int("EVENT_ID"),
            rewardableCount = (int)Math.Min((isNew ? 0 : shelf.rewardableCount) + baked * tin.Int("TIME_EVENT_BOX_COUNT"),
                tin.Int("TIME_EVENT_BOX_MAX_COUNT")),
            lastChargedTime = (isNew ? last : last + baked * interval).DBTIMESTAMP(),
        };
        if (baked > 0 || last != shelf.lastChargedTime.ToDateTime()) account.All<REWARD_TIME_EVENT_INFO>().Put(0, updated);
        return updated;
    }
}
