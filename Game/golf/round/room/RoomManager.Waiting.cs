namespace Plumefrolic;

/// <content>The waiting room before an online game, and the parties of a switch match.</content>
public sealed partial class RoomManager
{
    long mRoomMasterID;

    /// <summary>When the room was opened, by the server's clock.</summary>
    public DateTime OpeningTime { get; set; }

    // Events that lead to another screen or show a message. The open screen updates the list of players by itself.

    public Action? RoomBreakAction { get; set; }

    public Action<long>? RoomPlayerKickedOut { get; set; }

    public Action<long>? RoomReadyAction { get; set; }

    public Action<long>? RoomPlayerLeftAction { get; set; }

    /// <summary>The round begins: the room's screen can't be used to leave any more.</summary>
    public Action? RoomStartAction { get; set; }

    public void SetMaster(long uid)
    {
        if (GetPlayerByVexaID(mRoomMasterID) is { } previousMaster) previousMaster.PlayerState = ePlayerRoomState.WAITING;
        mRoomMasterID = uid;
        if (GetPlayerByVexaID(uid) is { } master) master.PlayerState = ePlayerRoomState.READY;
        Changes.Mark();
    }

    public bool IsMaster(long uid) => uid == mRoomMasterID;

    public void SetPlayerReady(long key, bool isReady)
    {
        if (GetPlayerByVexaID(key) is not { } player) return;
        player.PlayerState = isReady ? ePlayerRoomState.READY : ePlayerRoomState.WAITING;
        CheckAllPlayerReady();
    }

    /// <summary>The room is ready when everybody but the master is.</summary>
    public void CheckAllPlayerReady()
    {
        bool isReady = true;
        foreach (NetPlayer player in Players) isReady &= player.IsRoomReady || IsMaster(player.userVexaKey);
        if (isReady && roomState == eROOM_STATE.ROOM_STATE_WAIT) roomState = eROOM_STATE.ROOM_STATE_READY;
        else if (!isReady && roomState == eROOM_STATE.ROOM_STATE_READY) roomState = eROOM_STATE.ROOM_STATE_WAIT;
    }

    public void SetPlayerDeckChange(long key, PLAY_DECK_INFO[]? deckInfos)
    {
        if (deckInfos is null || GetPlayerByVexaID(key) is not { } player) return;
        player.SetDeckInfos(deckInfos);
        Changes.Mark();
    }

    /// <summary>Sets every side's number of golfers to what the lowest grade in the room requires.</summary>
    public eMATCH_GRADE ResizeMatchNeedDeck()
    {
        MatchModeManager matches = Matches;
        matches.mCurGameGrade = Players.Select(player => player.grade).DefaultIfEmpty(eMATCH_GRADE.MAX).Min();
        foreach (NetPlayer player in Players) player.SetDeckSize(matches.GetMatchGradeRule(matches.mCurGameGrade).needCharacter);
        return matches.mCurGameGrade;
    }

    public void SetAllRoomPlayerState(ePlayerRoomState state)
    {
        foreach (NetPlayer player in Players) player.PlayerState = state;
    }

    public void SetParty()
    {
        DissolveParties();
        if (MultiGameMode != eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH) return;
        foreach (NetPlayer player in Players)
        {
            if (player.IsObserverPlayer) continue;
            int slot = (int)player.team;
            if (!mdicRoomParty.TryGetValue(slot, out NetParty? party)) mdicRoomParty[slot] = party = new NetParty(slot);
            party.AddMember(player);
        }
        foreach (NetParty party in mdicRoomParty.Values) party.InitRecord(party.Members.Count);
    }

    /// <summary>Members may stay in the room and play the next round on their own.</summary>
    void DissolveParties()
    {
        foreach (NetParty party in mdicRoomParty.Values) party.Dissolve();
        mdicRoomParty.Clear();
    }

    public NetParty? GetParty(int partySlot) => mdicRoomParty.GetValueOrDefault(partySlot);

    /// <param name="isMyParty">Whether this is the party of <see cref="OwnSide"/>.</param>
    public NetParty? GetParty(bool isMyParty) =>
        GetPartyByVexaID(IsObserverMode ? ObserverTargetPlayerVexaKey : Login.playerID, isMyParty);

    public NetParty? GetPartyByVexaID(long key, bool isMatchParty) =>
        mdicRoomParty.Values.FirstOrDefault(party => party.IsPartyMember(key) == isMatchParty);

    public void RemovePartyMember(int partySlot, long key) => GetParty(partySlot)?.RemoveMember(key);

    public void RemovePartyMember(long key) => GetPartyByVexaID(key, true)?.RemoveMember(key);
}
