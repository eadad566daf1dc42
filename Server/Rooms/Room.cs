namespace Plumefrolic.Server;

/// <summary>
/// A room in which players meet for a round. All actions run one after another, and their messages are sent in the same order: first the
/// answer to the player who made the request, then the notices.
/// </summary>
sealed class Room
{
    static readonly int MaxPlayers = TableRow.Read("FRIENDLY_MATCH_MULTI_RULE_TABLE")[0].Int("MAX_USER");

    static readonly TimeSpan Idle = TimeSpan.FromMinutes(30), TimeAfterMatch = TimeSpan.FromSeconds(60);

    /// <summary>A friend who has accepted changes the connection on the way.</summary>
    static readonly TimeSpan JoinTimeout = TimeSpan.FromSeconds(20);

    /// <summary>A member who gets ready sooner than this after a change hasn't seen the change yet.</summary>
    static readonly TimeSpan RecentChangePeriod = TimeSpan.FromSeconds(1);

    readonly Lock turn = new();
    readonly OnlinePlayers players;
    readonly TimeProvider time;
    readonly List<(IEnumerable<long> To, AsyncSocketClass Notice)> said = [];
    readonly List<Member> members = [];
    readonly HashSet<long> guests = [];

    /// <summary>The players for whom a place is reserved, and the times of the reservations.</summary>
    readonly Dictionary<long, long> coming = [];
    readonly RoomTimer idle;
    int lastIndex;

    /// <summary>When the owner last changed the settings; null if never.</summary>
    long? changed;

    public Room(int index, eMULTI_GAME_MODE mode, sGAME_NOT_ROOM_SETTING settings, OnlinePlayers players, TimeProvider time)
    {
        (Index, Mode, Settings, this.players, this.time) = (index, mode, settings, players, time);
        (Created, idle) = (time.Now, CreateTimer());
    }

    /// <summary>Raised when a player is no longer in the room.</summary>
    public event Action<Member>? Left;

    /// <summary>
    /// Raised when a player has left a round that can continue without them. The flag tells whether the player had finished the last hole.
    /// </summary>
    public event Action<Member, bool>? GivenUp;

    /// <summary>Raised when a round starts or ends, or its players change, because others can then watch something else.</summary>
    public event Action? RoundChanged;

    /// <summary>Raised when a round has ended with results.</summary>
    public event Action<RoundResult[]>? Finished;

    /// <summary>Raised when a player has scored a hole in one.</summary>
    public event Action<Member>? Aced;

    public void AnnounceAce(Member member) => Aced?.Invoke(member);

    public int Index { get; }

    public eMULTI_GAME_MODE Mode { get; }

    public DateTime Created { get; }

    public sGAME_NOT_ROOM_SETTING Settings { get; private set; }

    /// <summary>Null while the members are waiting for the start.</summary>
    public Round? Round { get; private set; }

    public IReadOnlyList<Member> Members => members;

    /// <summary>The player who has opened the room, or after that player has left, the member who has been there longest.</summary>
    public Member? Owner => members.Count > 0 ? members[0] : null;

    public bool IsMatch => IsRanked || Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH;

    /// <summary>Whether the result of the match changes the players' grades.</summary>
    public bool IsRanked => Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH;

    /// <summary>Whether boxes can be found on the holes.</summary>
    public bool HasBoxes => IsRanked || Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB;

    /// <summary>Whether two pairs play against each other, which the server has matched.</summary>
    bool HasParties => Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH;

    int Places => IsMatch ? 2 : HasParties ? 2 * Party.Places : MaxPlayers;

    public bool IsFull => members.Count >= Places;

    /// <summary>Whether a host is waiting alone for a friend. Such a host may still accept another invitation.</summary>
    public bool IsLeftAlone => Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH && Round is null && members.Count == 1;

    /// <summary>The factor for bird points, which is higher if more members of a clan play together.</summary>
    public float PointRate => Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB ? WarStages.PointRateOf(members.Count) : 1f;

    public DateTime Now => time.Now;

    public RoomTimer CreateTimer() => new(this, time);

    public RateLimiter CreateRateLimiter(int max) => new(max, time);

    /// <summary>Runs an action, and then sends its notices.</summary>
    /// <param name="answer">Sends the answer to the player who made the request.</param>
    /// <exception cref="Refusal">The action isn't allowed, and has had no effect.</exception>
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

    /// <summary>The players who are watching. Nobody waits for them, and they can't influence the round.</summary>
    public Watchers Watchers { get; } = new();

    public void Tell(Member member, AsyncSocketClass notice) => Tell(member.Key, notice);

    public void Tell(long key, AsyncSocketClass notice) => said.Add(([key], notice));

    /// <summary>Sends a notice to everybody who is in the room when it is sent, which can be later.</summary>
    public void Broadcast(AsyncSocketClass notice) => said.Add((Present(except: null).Concat(Watchers.Keys), notice));

    public void TellMembers(AsyncSocketClass notice) => said.Add((Present(except: null), notice));

    public void TellOthers(Member member, AsyncSocketClass notice) => said.Add((Present(member).Concat(Watchers.Keys), notice));

    IEnumerable<long> Present(Member? except) =>
        members.Where(member => member != except && !member.IsAway).Select(static member => member.Key);

    public Member? Find(long key) => members.Find(member => member.Key == key);

    void Require(bool allowed, eNETWORK_ERROR_MSG otherwise)
    {
        if (Round is not null) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PLAYER_STATE);
        if (!allowed) throw new Refusal(otherwise);
        StartIdleTimer();
    }

    void StartIdleTimer() => idle.Set(Idle, () => Break(eNETWORK_ERROR_MSG.NERR_ROOM_TIME_OVER));

    /// <summary>Allows a player to join. Only invited players can, and earlier members who weren't kicked.</summary>
    /// <param name="isComing">Whether the player has accepted. The place is then reserved, so that two players don't come for the last
    /// one.</param>
    /// <returns>False if there is no place left.</returns>
    public bool Invite(long guest, bool isComing)
    {
        if (!HasPlaceFor(guest)) return false;
        guests.Add(guest);
        if (isComing) coming[guest] = time.GetTimestamp();
        return true;
    }

    /// <summary>
    /// In a match, no place is reserved: the host invites one player at a time, and may have stopped waiting for the previous one.
    /// </summary>
    bool HasPlaceFor(long guest) => !IsFull
        && (IsMatch
            || members.Count + coming.Count(other => other.Key != guest && time.GetElapsedTime(other.Value) < JoinTimeout) < Places);

    /// <param name="things">The items that the player can use up.</param>
    public Member Join(JOIN_INFO info, List<SPEND_ITEM> things)
    {
        if (Round is not null) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_ROOMSTATE);
        bool isClosed = members.Count == 0 && lastIndex > 0; // the last member has just left, and the room can't be found any more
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
        SetShortTimeout(member, soon: true);
        return member;
    }

    /// <summary>Fills the room with players whom the server has matched, tells them about each other, and starts the round.</summary>
    public void StartWith(IEnumerable<(JOIN_INFO Card, List<SPEND_ITEM> Things)> players)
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
    /// Starts a match when both players are ready. In other rooms only guests get ready: the request of an owner who has only just become
    /// one is ignored.
    /// </summary>
    public void Ready(Member member)
    {
        if (Round is not null) return;
        StartIdleTimer();
        if (!IsMatch && member == Owner) return;
        if (IsMatch && (!IsFull || member != Owner && IsJustChanged)) // meant for a player who has just left, or for other settings
        {
            Broadcast(new sGAME_NOT_ROOM_UNREADY { unreadyPlayer = member.Key });
            return;
        }
        member.IsReady = true;
        SetShortTimeout(member, soon: true); // from now on the others wait for this player
        Broadcast(new sGAME_NOT_ROOM_READY { readyPlayer = member.Key });
        if (IsMatch && members.TrueForAll(static other => other.IsReady)) Start();
    }

    bool IsJustChanged => changed is { } since && time.GetElapsedTime(since) < RecentChangePeriod;

    public void Unready(Member member)
    {
        if (Round is not null) return; // the round has just begun
        StartIdleTimer();
        member.IsReady = false;
        Broadcast(new sGAME_NOT_ROOM_UNREADY { unreadyPlayer = member.Key });
    }

    /// <summary>The owner begins the round when all others are ready.</summary>
    public void TeeOff(Member member)
    {
        Require(member == Owner, eNETWORK_ERROR_MSG.NERR_NO_ROOMMASTER);
        Require(!IsMatch && members.TrueForAll(other => other == member || other.IsReady), eNETWORK_ERROR_MSG.NERR_BAD_PLAYER_STATE);
        Start();
    }

    /// <summary>
    /// Changes the settings. That isn't possible in a match to which the opponent has agreed, nor in a clan war, whose stage is fixed. In
    /// rooms of several players, the settings may change until the start.
    /// </summary>
    public void Change(Member member, sGAME_NOT_ROOM_SETTING settings)
    {
        Require(member == Owner, eNETWORK_ERROR_MSG.NERR_NO_ROOMMASTER);
        Require(Mode != eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB, eNETWORK_ERROR_MSG.NERR_BAD_ROOMSETTING);
        Require(!IsMatch || !members.Exists(other => other != member && other.IsReady), eNETWORK_ERROR_MSG.NERR_BAD_ROOMSETTING);
        (Settings, changed) = (settings, time.GetTimestamp());
        Broadcast(settings);
    }

    /// <summary>A player who has just left can't come back either.</summary>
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

    /// <summary>In a clan war, the golfer can't be changed during a round.</summary>
    public void ChangeDeck(Member member, PLAY_DECK_INFO deck)
    {
        if (Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB && Round is not null) return;
        member.Info.deckInfos = [deck];
        if (Round is null) TellOthers(member, new sGAME_NOT_ROOM_DECK_CHANGE { deckChangePlayer = member.Key, deckInfos = [deck] });
    }

    /// <summary>Removes a member who wants to go. A member who leaves a running round of several players stays on its score card.</summary>
    public void Leave(Member member)
    {
        if (Round is { IsOver: false } && !LeaveRound(member) || !members.Contains(member)) return;
        Remove(member);
        if (Owner is { } owner) Broadcast(new sGAME_NOT_ROOM_LEAVE { leaveUserVexaKey = member.Key, masterVexaKey = owner.Key });
    }

    /// <summary>
    /// Ends the round for a member. If others may still return to it, the member also has to leave the room, and so does the last member to
    /// go.
    /// </summary>
    public void GiveUp(Member member)
    {
        if (!LeaveRound(member) || !members.Contains(member)) Tell(member, new sGAME_NOT_WAIT_ROOM_BREAK());
    }

    /// <returns>False if the round continues without the member, who is then free for another one, and can't be watched any more.</returns>
    bool LeaveRound(Member member)
    {
        Round round = Round!;
        SetShortTimeout(member, soon: false); // the game may be silent while it leaves the round
        bool isPlayedOut = round.IsPlayedOutBy(member);
        round.GiveUp(member);
        if (round.IsOver) return true;
        GivenUp?.Invoke(member, isPlayedOut);
        Left?.Invoke(member);
        RoundChanged?.Invoke();
        return false;
    }

    /// <summary>Called when a member's connection has ended.</summary>
    public void Lose(Member member)
    {
        if (Round is { IsOver: false } round) round.Lose(member);
        else Leave(member);
    }

    public void Remove(Member member)
    {
        members.Remove(member);
        if (IsMatch && Round is null) members.ForEach(static other => other.IsReady = false); // ready for a match with this member
        Owner?.Info.roomMaster = true;
        SetShortTimeout(member, soon: false);
        Left?.Invoke(member);
        if (Round is null) RoundChanged?.Invoke();
        if (members.Count > 0) return;
        if (Round is null) Broadcast(new sGAME_NOT_WAIT_ROOM_BREAK()); // ends the wait of the watchers
        idle.Stop();
        Round?.Stop();
    }

    /// <summary>
    /// Starts a round. Those who have been watching the waiting players of a match are notified, and join again like all later watchers. In
    /// rooms of several players, watchers don't wait, because they are still reading the last round's score card.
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

    /// <param name="soon">Whether others are waiting for the member.</param>
    public void SetShortTimeout(Member member, bool soon)
    {
        if (!member.IsAway) players.Find(member.Key)?.Line?.SetShortTimeout(soon); // an absent player may already be playing elsewhere
    }

    /// <summary>Disconnects a game that can no longer follow the round, so that it logs in again.</summary>
    public void HangUp(Member member) => players.Find(member.Key)?.Line?.HangUp();

    /// <summary>
    /// Reports the results, and removes the members who were absent. After a match the others have to leave soon as well; in rooms of
    /// several players they stay.
    /// </summary>
    public void FinishRound(RoundResult[] results)
    {
        RoundChanged?.Invoke();
        Finished?.Invoke(results);
        foreach (Member member in members.Where(static member => member.IsAway).ToList()) Leave(member);
        foreach (Member member in members)
        {
            member.IsReady = false;
            SetShortTimeout(member, soon: false);
        }
        if (!IsMatch && !HasParties)
        {
            Round = null;
            if (members.Count > 0) StartIdleTimer();
        }
        else if (members.Count > 0) idle.Set(TimeAfterMatch, () => members.ToList().ForEach(Remove));
    }

    /// <summary>Makes all members leave a waiting room.</summary>
    public void Break(eNETWORK_ERROR_MSG reason)
    {
        foreach (Member member in members.ToList())
        {
            Tell(member, new sGAME_NOT_WAIT_ROOM_BREAK { err = (ushort)reason });
            Remove(member);
        }
    }
}
