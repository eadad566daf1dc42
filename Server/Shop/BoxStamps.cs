namespace Plumefrolic.Server;

/// <summary>The stamps for bought boxes. Certain numbers of stamps give a fixed reward. The cards are reset every month.</summary>
sealed class BoxStamps(Prizes prizes, TimeProvider clock)
{
    const ushort CardGroup = 1;

    static readonly Dictionary<eITEM_TAB, eGACHA_POINT_TYPE> Kinds = new()
    {
        [eITEM_TAB.BOX_PREMIUM] = eGACHA_POINT_TYPE.eGEAR_GACHA_POINT, [eITEM_TAB.BOX_COSTUME] = eGACHA_POINT_TYPE.eCOSTUME_GACHA_POINT,
    };

    readonly Dictionary<(string Kind, int Id), TableRow> rewards = TableRow.Read("GACHA_POINT_REWARD_TABLE")
        .Where(row => row.Int("GROUP") == CardGroup).ToDictionary(row => (row.Text("GACHA_TYPE"), row.Int("ID")));

    static string GetName(eGACHA_POINT_TYPE kind) =>
        kind == eGACHA_POINT_TYPE.eCOSTUME_GACHA_POINT ? nameof(eITEM_TYPE.COSTUME) : nameof(eITEM_TYPE.GEAR);

    DateTime PeriodStart(eGACHA_POINT_TYPE kind) =>
        ResetTimes.PeriodStart(kind == eGACHA_POINT_TYPE.eCOSTUME_GACHA_POINT ? "COSTUME_GACHA_POINT" : "GACHA_POINT", clock.Now);

    /// <summary>A card that was begun while the clock was behind gets its date at the next login.</summary>
    GACHA_POINT_CLIENT_INFO GetCard(Account account, eGACHA_POINT_TYPE kind) =>
        account.All<GACHA_POINT_CLIENT_INFO>()[(long)kind] is { } card
            && (card.startDate.ToDateTime() >= PeriodStart(kind) || clock.WasBehind(card.startDate)) ? card
            : new GACHA_POINT_CLIENT_INFO { groupID = CardGroup, startDate = clock.Now.DBTIMESTAMP() };

    public void Add(Player player, eITEM_TAB shelf, int boxes)
    {
        if (Kinds.TryGetValue(shelf, out eGACHA_POINT_TYPE kind)) Add(player, kind, boxes);
    }

    /// <returns>The number of stamps on the card.</returns>
    public int Add(Player player, eGACHA_POINT_TYPE kind, int stamps)
    {
        GACHA_POINT_CLIENT_INFO card = GetCard(player.Account, kind);
        card.gachaPoint += stamps;
        player.Account.All<GACHA_POINT_CLIENT_INFO>().Put((long)kind, card);
        player.Tell(new sGAME_NOT_GACHA_POINT_UPDATE { type = kind, info = card });
        return card.gachaPoint;
    }

    public void GetInfo(Player player, sGAME_REQ_GACHA_POINT_DATA request, sGAME_ANS_GACHA_POINT_DATA answer) =>
        (answer.type, answer.info) = (request.type, GetCard(player.Account, request.type));

    /// <summary>Rewards are paid one after the other, so that none is forgotten.</summary>
    public void Reward(Player player, sGAME_REQ_GACHA_POINT_REWARD request, sGAME_ANS_GACHA_POINT_REWARD answer)
    {
        GACHA_POINT_CLIENT_INFO card = GetCard(player.Account, request.type);
        if (!rewards.TryGetValue((GetName(request.type), request.rewardID), out TableRow? reward)
            || request.rewardID > card.rewardedReward + 1)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        if (request.rewardID <= card.rewardedReward) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM);
        if (card.gachaPoint < reward.Int("GACHA_POINT")) throw new Refusal(eNETWORK_ERROR_MSG.NERR_MISSION_NOT_COMPLETE);
        card.rewardedReward = request.rewardID;
        player.Account.All<GACHA_POINT_CLIENT_INFO>().Put((long)request.type, card);
        answer.rewards = prizes.Pay(player, Prices.Of(reward, "REWARD_TYPE", "REWARD_ID", "REWARD_VALUE"));
        (answer.type, answer.rewardID, answer.info) = (request.type, request.rewardID, card);
    }
}
