namespace Plumefrolic.Server;

/// <summary>
/// Handles the requests of games during a round of several players. Requests that arrive too late or out of turn get a normal answer but
/// have no effect, because an error would stop a game that is only slow.
/// </summary>
sealed class RoundMoves(Rooms rooms)
{
    /// <param name="answer">Null for a move without an answer.</param>
    void Apply(Player player, Answer? answer, Action<Room, Round, Member> move)
    {
        long key = player.Account.Key;
        if (rooms.GetRoom(key) is not { } room) return;
        room.Run(() =>
        {
            if (room is { Round: { IsOver: false } round } && room.Find(key) is { IsAway: false } member) move(room, round, member);
        }, () =>
        {
            if (answer is not null) player.Answer(answer);
        });
    }

    [RateLimited]
    public void ReportLoading(Player player, sGAME_REQ_GAME_LOADING request, sGAME_ANS_GAME_LOADING answer) =>
        Apply(player, answer, (_, round, member) => round.ReportLoading(member, request.percent));

    public void ReportLoaded(Player player, sGAME_REQ_GAME_HOLE_PLAY request, sGAME_ANS_GAME_HOLE_PLAY answer) =>
        Apply(player, answer, static (_, round, member) => round.OnLoaded(member));

    public void Aim(Player player, sGAME_REQ_GAME_CONTROL_PLAY request, sGAME_ANS_GAME_CONTROL_PLAY answer) =>
        Apply(player, answer, (_, round, member) => round.Aim(member, request.gameControlPlayData));

    public void Strike(Player player, sGAME_REQ_GAME_SHOT1 request) =>
        Apply(player, null, (_, round, member) => round.Strike(member, request.shotInfo));

    public void Land(Player player, sGAME_REQ_GAME_SHOT2 request, sGAME_ANS_GAME_SHOT2 answer) =>
        Apply(player, answer, (_, round, member) => round.Land(member, request.shotInfo));

    public void ReportBallAtRest(Player player, sGAME_REQ_GAME_SHOT_MOTION request, sGAME_ANS_GAME_SHOT_MOTION answer) =>
        Apply(player, answer, static (_, round, member) => round.OnBallAtRest(member));

    public void ReportTimeOver(Player player, sGAME_REQ_GAME_SHOT_TIMEOVER request, sGAME_ANS_GAME_SHOT_TIMEOVER answer) =>
        Apply(player, answer, static (_, round, member) => round.OnTimeOver(member));

    /// <summary>The answer lets the player leave, so it comes last: the player should first see how the round has ended.</summary>
    public void GiveUp(Player player, sGAME_REQ_GAME_DROP_OUT request, sGAME_ANS_GAME_DROP_OUT answer) =>
        Apply(player, null, static (room, _, member) => room.GiveUp(member));

    [RateLimited]
    public void CollectSkill(Player player, sGAME_REQ_FIELD_EVENT_GET request, sGAME_ANS_FIELD_EVENT_GET answer) =>
        Apply(player, answer, (_, round, member) => round.CollectSkill(member, (SKILL)request.skillId));

    public void CollectBox(Player player, sGAME_REQ_FIELD_BOX_GET request, sGAME_ANS_FIELD_BOX_GET answer) =>
        Apply(player, answer, static (_, round, member) => round.CollectBox(member));

    [RateLimited]
    public void ReportNetworkStatus(Player player, sGAME_REQ_GAME_PLAYER_NETWORK_STATUS request,
        sGAME_ANS_GAME_PLAYER_NETWORK_STATUS answer) =>
        Apply(player, answer, (_, round, member) => round.OnNetworkStatus(member, isSlow: request.networkStatus == 0));

    /// <summary>Uses up one of the player's own items, unless the rules of the round make it free.</summary>
    public void UseItem(Player player, sGAME_REQ_SPEND_USE request, sGAME_ANS_SPEND_USE answer)
    {
        Account account = player.Account;
        if (rooms.GetRoom(account.Key) is not { Settings.possibleUseSpendItem: true } room)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PLAYER_STATE);
        Pile pile = GetPile(account, request.itemUniqueId);
        bool? isFree = null;
        room.Run(() => isFree = room.Round?.Use(account.Key, pile.ItemId));
        if (isFree is null) return;
        if (isFree == false) Checkout.Take(account, new Payment(pile.Kind, 1, pile.ItemId));
        var notice = new sGAME_NOT_SPEND_USE { spendUser = account.Key };
        notice.spendItem.Add(new SPEND_ITEM { itemUniqueId = pile.Id, spendId = pile.ItemId, spendCnt = pile.Count });
        player.Afterwards(() => room.Run(() =>
        {
            room.Find(account.Key)?.Items.Find(item => item.itemUniqueId == pile.Id)?.spendCnt = notice.spendItem[0].spendCnt;
            room.Find(account.Key)?.Hole.ItemNotices.Add(notice);
            room.Broadcast(notice);
        }));
    }

    /// <summary>The player's pile of an item, or an empty one if the player has none and gets the item from the rules.</summary>
    /// <exception cref="Refusal">There is no such item.</exception>
    static Pile GetPile(Account account, long id)
    {
        if (id < 0 && RoomSettings.IsSpendItem(-id))
            return Grant.Find(account, eITEM_TYPE.SPEND, (int)-id)
                ?? new Pile { Id = SPEND_ITEM.NoPile, Kind = eITEM_TYPE.SPEND, ItemId = (int)-id };
        return account.All<Pile>()[id] is { Kind: eITEM_TYPE.SPEND } pile ? pile : throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOTHING_ITEM);
    }

    /// <summary>Sends an emoticon, in a waiting room as well as in a round.</summary>
    public void SendEmoticon(Player player, sGAME_REQ_GAME_ROOM_EMOTICON request, sGAME_ANS_GAME_ROOM_EMOTICON answer)
    {
        long key = player.Account.Key;
        if (rooms.GetRoom(key) is not { } room) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PLAYER_STATE);
        room.Run(() =>
        {
            if (room.Find(key) is { IsAway: false } member && member.EmoticonLimiter.TryCount())
                room.Broadcast(new sGAME_NOT_GAME_ROOM_EMOTICON { emoticonSendPlayer = key, emoticonId = request.emoticonId });
        }, () => player.Answer(answer));
    }
}
