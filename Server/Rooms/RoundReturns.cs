namespace Plumefrolic.Server;

/// <summary>Lets players return to rounds that have continued without them.</summary>
sealed class RoundReturns(Rooms rooms)
{
    /// <summary>Tells a player who connects whether a round is still running in which the player can take part again.</summary>
    public void DescribeRunningRound(Player player, MULTIPLAYING_INFO info)
    {
        long key = player.Account.Key;
        if (rooms.GetRoom(key) is not { } room) return;
        room.Run(() => info.IsAiMultiPlaying = IsMissing(room, key));
        if (!info.IsAiMultiPlaying) return;
        info.multiPlayDomainName.Put(player.Connection!.Host);
        (info.multiPlayServPort, info.multiPlayRoomIdx) = ((ushort)player.Connection.LocalAddress.Port, (ushort)room.Index);
        info.chType = room.Mode switch
        {
            eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH => eCHANNEL_TYPE.MULTIPLAY_SWITCH_MATCH_TYPE,
            eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB => eCHANNEL_TYPE.CLUB_MODE,
            eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH => eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE,
            _ => eCHANNEL_TYPE.FRIENDLY_MODE,
        };
    }

    /// <summary>Called when the player doesn't want to return, so that nobody has to wait.</summary>
    public void GiveUpRound(long key) => Rooms.LeaveRoom(rooms.GetRoom(key), key);

    static bool IsMissing(Room room, long key) => room is { Round.IsOver: false } && room.Find(key) is { IsAway: true };

    public void Continue(Player player, sGAME_REQ_CONTINUE_MULTI_GAME request, sGAME_ANS_CONTINUE_MULTI_GAME answer)
    {
        long key = player.Account.Key;
        if (rooms.GetRoom(key) is not { } room || room.Index != request.roomIdx) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_ROOM);
        room.Run(() =>
        {
            if (!IsMissing(room, key)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_ROOM);
            room.Round!.ReturnMember(room.Find(key)!);
        }, () => player.Answer(answer));
    }

    /// <summary>The player has had control again since <see cref="Continue"/>; this only confirms it.</summary>
    public void ConfirmReturn(Player player, sGAME_REQ_AI_CHANGE request, sGAME_ANS_AI_CHANGE answer)
    {
        if (rooms.GetRoom(player.Account.Key) is null) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_ROOM);
    }
}
