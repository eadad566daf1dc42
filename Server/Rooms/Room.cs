namespace Plumefrolic.Server;

/// <summary>
/// Some players who play together. Whatever happens in a room happens one after the other, and everybody hears of it in that order: first
/// the answer to who asked, then all notices.
/// </summary>
sealed class Room
{
    static readonly int MostTogether = TableRow.Read("FRIENDLY_MATCH_MULTI_RULE_TABLE")[0].Int("MAX_USER");

    static readonly TimeSpan Idle = TimeSpan.FromMinutes(30), TimeAfterMatch = TimeSpan.FromSeconds(60);

    /// <summary>A friend who has said yes changes his connection on the way.</summary>
    static readonly TimeSpan TimeToCome = TimeSpan.FromSeconds(20);

    /// <summary>A member who agrees to a round sooner than this after a change hasn't seen it yet.</summary>
    static readonly TimeSpan TimeToSee = TimeSpan.FromSeconds(1);

    readonly Lock turn = new();
    readonly OnlinePlayers players;
    readonly TimeProvider time;
    readonly List<(IEnumerable<long> To, AsyncSocketClass Notice)> said = [];
    readonly List<Member> members = [];
    readonly HashSet<long> guests = [];

    /// <summary>Who has a place and isn't there yet, and since when.</summary>
    readonly Dictionary<long, long> coming = [];
    readonly RoomClock idle;
    int lastIndex;

    /// <summary>When its owner has last chosen something else; null if he never has.</summary>
    long? changed;

    public Room(int index, eMULTI_GAME_MODE mode, sGAME_NOT_ROOM_SETTING settings, OnlinePlayers players, TimeProvider time)
    {
        (Index, Mode, Settings, this.players, this.time) = (index, mode, settings, players, time);
        (Created, idle) = (time.Now, MakeClock());
    }

    /// <summary>Somebody is no longer in the room.</summary>
    public event Action<Member>? Left;

    /// <summary>Somebody has gone from a round that may still go on without him. Also says whether his last ball was in.</summary>
    public event Action<Member, bool>? GivenUp;

    /// <summary>There is something new to look at, or nothing any more.</summary>
    public event Action? RoundChanged;

    /// <summary>A round was played to a result.</summary>
    public event Action<RoundResult[]>? Finished;

    /// <summary>Somebody has played a hole in one.</summary>
    public event Action<Member>? Aced;

    public void Acclaim(Member member) => Aced?.Invoke(member);

    public int Index { get; }

    public eMULTI_GAME_MODE Mode { get; }

    public DateTime Created { get; }

    public sGAME_NOT_ROOM_SETTING Settings { get; private set; }

    /// <summary>Null while the room waits.</summary>
    public Round? Round { get; private set; }

    public IReadOnlyList<Member> Members => members;

    /// <summary>Who made the room; after him, who has been there longest.</summary>
    public Member? Owner => members.Count > 0 ? members[0] : null;

    public bool IsMatch => IsRanked || Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH;

    /// <summary>A match that moves both players up or down the grades.</summary>
    public bool IsRanked => Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH;

    /// <summary>Where a round is paid, boxes lie on its holes.</summary>
    public bool HasBoxes => IsRanked || Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB;

    /// <summary>Two against two, whom the server has brought together.</summary>
    bool HasParties => Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH;

    int Places => IsMatch ? 2 : HasParties ? 2 * Party.Places : MostTogether;

    public bool IsFull => members.Count >= Places;

    /// <summary>A host who waits alone for a friend may still follow another one.</summary>
    public bool IsLeftAlone => Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH && Round is null && members.Count == 1;

    /// <summary>What bird points are worth: members of a clan help each other.</summary>
    public float PointRate => Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB ? WarStages.PointRateOf(members.Count) : 1f;

    public DateTime Now => time.Now;

    public RoomClock MakeClock() => new(this, time);

    public Pace MakePace(int most) => new(most, time);

    /// <summary>Lets something happen, and then tells it.</summary>
    /// <param name="answer">Sends the answer to who asked for it.</param>
    /// <exception cref="Refusal">It may not happen, and nothing has.</exception>
    public void Do(Action happen, Action? answer = null)
    {
        lock (turn)
        {
            try
            {
                happen();
                answer?.Invoke();
                foreach ((IEnumerable<long> to, AsyncSocketClass notice) in said) players.Tell(to, notice);
            }
            finally
            {
                said.Clear();
            }
        }
    }

    /// <summary>Those who look on. Nobody waits for them, and nothing that they say counts.</summary>
    public Watchers Watchers { get; } = new();

    public void Tell(Member member, AsyncSocketClass notice) => Tell(member.Key, notice);

    public void Tell(long key, AsyncSocketClass notice) => said.Add(([key], notice));

    /// <summary>Those who are there when it is said: that may be later.</summary>
    public void TellAll(AsyncSocketClass notice) => said.Add((Present(except: null).Concat(Watchers.Keys), notice));

    public void TellMembers(AsyncSocketClass notice) => said.Add((Present(except: null), notice));

    public void TellOthers(Member member, AsyncSocketClass notice) => said.Add((Present(member).Concat(Watchers.Keys), notice));

    IEnumerable<long> Present(Member? except) =>
        members.Where(member => member != except && !member.IsAway).Select(static member => member.Key);

    public Member? Find(long key) => members.Find(member => member.Key == key);

    void Require(bool allowed, eNETWORK_ERROR_MSG otherwise)
    {
        if (Round is not null) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PLAYER_STATE);
        if (!allowed) throw new Refusal(otherwise);
        AwaitMembers();
    }

    void AwaitMembers() => idle.Set(Idle, () => Break(eNETWORK_ERROR_MSG.NERR_ROOM_TIME_OVER));

    /// <summary>Friends play with whom they have asked. Players who were with them may come back, unless they were sent away.</summary>
    /// <param name="isComing">The player has said yes: the place is kept, or of two for the last one both would come.</param>
    /// <returns>False if there is no place left.</returns>
    public bool Invite(long guest, bool isComing)
    {
        if (!HasPlaceFor(guest)) return false;
        guests.Add(guest);
        if (isComing) coming[guest] = time.GetTimestamp();
        return true;
    }

    /// <summary>The host of a match asks one at a time, and may have given up whom he has waited for.</summary>
    bool HasPlaceFor(long guest) => !IsFull
        && (IsMatch || members.Count + coming.Count(other => other.Key != guest && time.GetElapsedTime(other.Value) < TimeToCome) < Places);

    /// <param name="things">What the player may use up.</param>
    public Member Join(JOIN_INFO info, List<SPEND_ITEM> things)
    {
        if (Round is not null) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_ROOMSTATE);
        bool isClosed = members.Count == 0 && lastIndex > 0; // the last one has just gone, and nobody finds the room any more
        if (isClosed) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_ROOM);
        Require(HasPlaceFor(info.userVexaKey), eNETWORK_ERROR_MSG.NERR_FULL_PLAYER);
        bool isExpected = Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB || members.Count == 0 || guests.Contains(info.userVexaKey);
        Require(!HasParties && isExpected, eNETWORK_ERROR_MSG.NERR_FAIL_JOIN_ROOM);
        Member member = Admit(info, things);
        if (member == Owner) return member;
        foreach (Member present in members) Tell(member, new sGAME_NOT_ROOM_JOIN { joinInfo = present.Info });
        Tell(member, Settings);
        if (Watchers.Keys.Any()) Tell(member, Watchers.Describe());
        foreach (Member ready in members.Where(static present => present.IsReady))
            Tell(member, new sGAME_NOT_ROOM_READY { readyPlayer = ready.Key });
        TellOthers(member, new sGAME_NOT_ROOM_JOIN { joinInfo = info });
        RoundChanged?.Invoke();
        return member;
    }

    Member Admit(JOIN_INFO info, List<SPEND_ITEM> things)
    {
        info.playerIndex = (byte)lastIndex++;
        info.team = !IsMatch && !HasParties ? eSLOT_TEAM.NON_SLOT : members.Count < Places / 2 ? eSLOT_TEAM.RED_SLOT : eSLOT_TEAM.BLUE_SLOT;
        info.roomMaster = members.Count == 0;
        var member = new Member(info, things, this);
        members.Add(member);
        guests.Add(member.Key);
        coming.Remove(member.Key);
        Expect(member, soon: true);
        return member;
    }

    /// <summary>
    /// Nobody has asked for this room: the server has found all of them for each other. They hear who is there, and begin.
    /// </summary>
    public void Gather(IEnumerable<(JOIN_INFO Card, List<SPEND_ITEM> Things)> players)
    {
        foreach ((JOIN_INFO card, List<SPEND_ITEM> things) in players) Admit(card, things);
        foreach (Member member in members)
        {
            Tell(member, new sGAME_ANS_ROOM_JOIN
            {
                ack = (byte)eACK_CODE.ACK_OK, index = (short)Index, roomCreateTime = Created.DBTIMESTAMP(),
                playerIndex = member.Info.playerIndex, team = member.Info.team,
            });
            foreach (Member present in members) Tell(member, new sGAME_NOT_ROOM_JOIN { joinInfo = present.Info });
            Tell(member, Settings);
        }
        Start();
    }

    /// <summary>
    /// When both have said it, a match begins. In other rooms only guests say it: an owner has become one in this very moment, and begins
    /// nothing by it.
    /// </summary>
    public void Ready(Member member)
    {
        if (Round is not null) return;
        AwaitMembers();
        if (!IsMatch && member == Owner) return;
        if (IsMatch && (!IsFull || member != Owner && IsJustChanged)) // it was for somebody who has just gone, or for another round
        {
            TellAll(new sGAME_NOT_ROOM_UNREADY { unreadyPlayer = member.Key });
            return;
        }
        member.IsReady = true;
        Expect(member, soon: true); // since the last round he had all the time that he needed
        TellAll(new sGAME_NOT_ROOM_READY { readyPlayer = member.Key });
        if (IsMatch && members.TrueForAll(static other => other.IsReady)) Start();
    }

    bool IsJustChanged => changed is { } since && time.GetElapsedTime(since) < TimeToSee;

    public void Unready(Member member)
    {
        if (Round is not null) return; // it has just begun
        AwaitMembers();
        member.IsReady = false;
        TellAll(new sGAME_NOT_ROOM_UNREADY { unreadyPlayer = member.Key });
    }

    /// <summary>The owner begins the round when all others are ready.</summary>
    public void TeeOff(Member member)
    {
        Require(member == Owner, eNETWORK_ERROR_MSG.NERR_NO_ROOMMASTER);
        Require(!IsMatch && members.TrueForAll(other => other == member || other.IsReady), eNETWORK_ERROR_MSG.NERR_BAD_PLAYER_STATE);
        Start();
    }

    /// <summary>
    /// What somebody has agreed to stays as it is. Several players are asked by the start itself. Clans meet where the war is.
    /// </summary>
    public void Change(Member member, sGAME_NOT_ROOM_SETTING settings)
    {
        Require(member == Owner, eNETWORK_ERROR_MSG.NERR_NO_ROOMMASTER);
        Require(Mode != eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB, eNETWORK_ERROR_MSG.NERR_BAD_ROOMSETTING);
        Require(!IsMatch || !members.Exists(other => other != member && other.IsReady), eNETWORK_ERROR_MSG.NERR_BAD_ROOMSETTING);
        (Settings, changed) = (settings, time.GetTimestamp());
        TellAll(settings);
    }

    /// <summary>Somebody who has just left by himself can't come back either.</summary>
    public void Kick(Member member, long key)
    {
        Require(member == Owner, eNETWORK_ERROR_MSG.NERR_NO_ROOMMASTER);
        Require(key != member.Key, eNETWORK_ERROR_MSG.NERR_NOT_ABLE_TO_KICK);
        guests.Remove(key);
        if (Find(key) is not { } kicked) return;
        var notice = new sGAME_NOT_ROOM_KICK { leaveUserVexaKey = key };
        Tell(kicked, notice);
        TellOthers(kicked, notice);
        Remove(kicked);
    }

    /// <summary>For his clan a golfer plays a round to its end.</summary>
    public void ChangeDeck(Member member, PLAY_DECK_INFO deck)
    {
        if (Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB && Round is not null) return;
        member.Info.deckInfos = [deck];
        if (Round is null) TellOthers(member, new sGAME_NOT_ROOM_DECK_CHANGE { deckChangePlayer = member.Key, deckInfos = [deck] });
    }

    /// <summary>Somebody wants to go. From a round of several he only goes away: he stays on its card.</summary>
    public void Leave(Member member)
    {
        if (Round is { IsOver: false } && !EndsWith(member) || !members.Contains(member)) return;
        Remove(member);
        if (Owner is { } owner) TellAll(new sGAME_NOT_ROOM_LEAVE { leaveUserVexaKey = member.Key, masterVexaKey = owner.Key });
    }

    /// <summary>
    /// Somebody has had enough of the round. Where others may still find back to it, the room is theirs; and it is gone if he was the last
    /// to go.
    /// </summary>
    public void GiveUp(Member member)
    {
        if (!EndsWith(member) || !members.Contains(member)) Tell(member, new sGAME_NOT_WAIT_ROOM_BREAK());
    }

    /// <returns>False if the round goes on without him: then he is free for another one, and can't be looked at any more.</returns>
    bool EndsWith(Member member)
    {
        Round round = Round!;
        Expect(member, soon: false); // his game may say nothing while it goes back
        bool isPlayedOut = round.IsPlayedOutBy(member);
        round.GiveUp(member);
        if (round.IsOver) return true;
        GivenUp?.Invoke(member, isPlayedOut);
        Left?.Invoke(member);
        RoundChanged?.Invoke();
        return false;
    }

    /// <summary>Somebody's connection has ended.</summary>
    public void Lose(Member member)
    {
        if (Round is { IsOver: false } round) round.Lose(member);
        else Leave(member);
    }

    public void Remove(Member member)
    {
        members.Remove(member);
        if (IsMatch && Round is null) members.ForEach(static other => other.IsReady = false); // it was for a match with him
        Owner?.Info.roomMaster = true;
        Expect(member, soon: false);
        Left?.Invoke(member);
        if (Round is null) RoundChanged?.Invoke();
        if (members.Count > 0) return;
        if (Round is null) TellAll(new sGAME_NOT_WAIT_ROOM_BREAK()); // to who has waited with them
        idle.Stop();
        Round?.Stop();
    }

    /// <summary>
    /// A watcher who has waited learns that there is something to see, and takes a seat like everybody who comes later. In a room of
    /// several nobody waits so: there they still read the card of the last round.
    /// </summary>
    void Start()
    {
        idle.Stop();
        long[] waiting = IsMatch ? [.. Watchers.Keys] : [];
        Watchers.Clear();
        Round = IsMatch ? new MatchRound(this) : HasParties ? new SwitchRound(this) : new StrokeRound(this);
        Round.Begin();
        RoundChanged?.Invoke();
        foreach (long key in waiting) Tell(key, new sGAME_NOT_ROOM_START { stageId = Settings.stageId });
    }

    /// <param name="soon">Others wait for him.</param>
    public void Expect(Member member, bool soon)
    {
        if (!member.IsAway) players.Find(member.Key)?.Line?.Expect(soon); // or he may play elsewhere by now
    }

    /// <summary>A game that can't follow any more begins anew.</summary>
    public void HangUp(Member member) => players.Find(member.Key)?.Line?.HangUp();

    /// <summary>
    /// The result is told. Who went away is no longer in the room. After a match the others go as well; several players come back to it.
    /// </summary>
    public void FinishRound(RoundResult[] results)
    {
        RoundChanged?.Invoke();
        Finished?.Invoke(results);
        foreach (Member member in members.Where(static member => member.IsAway).ToList()) Leave(member);
        foreach (Member member in members)
        {
            member.IsReady = false;
            Expect(member, soon: false);
        }
        if (!IsMatch && !HasParties)
        {
            Round = null;
            if (members.Count > 0) AwaitMembers();
        }
        else if (members.Count > 0) idle.Set(TimeAfterMatch, () => members.ToList().ForEach(Remove));
    }

    /// <summary>Everybody must leave a waiting room.</summary>
    public void Break(eNETWORK_ERROR_MSG reason)
    {
        foreach (Member member in members.ToList())
        {
            Tell(member, new sGAME_NOT_WAIT_ROOM_BREAK { err = (ushort)reason });
            Remove(member);
        }
    }
}
