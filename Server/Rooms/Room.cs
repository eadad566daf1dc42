namespace Plumefrolic.Server;

/// <summary>
/// A room in which players meet for a round. All actions run one after another, and their messages are sent in the same order: first the
/// answer to the player who made the request, then the notices.
/// </summary>
sealed class Room
{
    static readonly int MaxPlayers = TableRow.Read("FRIENDLY_MATCH_MULTI_RULE_TABLE")[0].Int("MAX_USER");

    static readonly TimeSpan IdleTimeout = TimeSpan.FromMinutes(30), TimeAfterMatch = TimeSpan.FromSeconds(60);

    /// <summary>A friend who has accepted changes the connection on the way.</summary>
    static readonly TimeSpan JoinTimeout = TimeSpan.FromSeconds(20);

    /// <summary>A member who gets ready sooner than this after a change hasn't seen the change yet.</summary>
    static readonly TimeSpan RecentChangePeriod = TimeSpan.FromSeconds(1);

    readonly Lock accessLock = new();
    readonly OnlinePlayers players;
    readonly TimeProvider clock;
    readonly List<(IEnumerable<long> To, AsyncSocketClass Notice)> notices = [];
    readonly List<Member> members = [];
    readonly HashSet<long> invitedPlayers = [];

    /// <summary>The players for whom a place is reserved, and the times of the reservations.</summary>
    readonly Dictionary<long, long> reservations = [];
    readonly RoomTimer idleTimer;
    int lastIndex;

    /// <summary>When the owner last changed the settings; null if never.</summary>
    long? lastSettingsChange;

    public Room(int index, eMULTI_GAME_MODE mode, sGAME_NOT_ROOM_SETTING settings, OnlinePlayers players, TimeProvider clock)
    {
        (Index, Mode, Settings, this.players, this.clock) = (index, mode, settings, players, clock);
        (Created, idleTimer) = (clock.Now, CreateTimer());
    }

    /// <summary>Raised when a player is no longer in the room.</summary>
    public event Action<Member>? MemberLeft;

    /// <summary>
    /// Raised when a player has left a round that can continue without them. The flag tells whether the player had finished the last hole.
    /// </summary>
    public event Action<Member, bool>? MemberGaveUp;

    /// <summary>Raised when a round starts or ends, or its players change, because others can then watch something else.</summary>
    public event Action? RoundChanged;

    /// <summary>Raised when a round has ended with results.</summary>
    public event Action<RoundResult[]>? RoundFinished;

    /// <summary>Raised when a player has scored a hole in one.</summary>
    public event Action<Member>? HoleInOneScored;

    public void AnnounceHoleInOne(Member member) => HoleInOneScored?.Invoke(member);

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

    int Capacity => IsMatch ? 2 : HasParties ? 2 * Party.Size : MaxPlayers;

    public bool IsFull => members.Count >= Capacity;

    /// <summary>Whether a host is waiting alone for a friend. Such a host may still accept another invitation.</summary>
    public bool IsLeftAlone => Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH && Round is null && members.Count == 1;

    /// <summary>The factor for bird points, which is higher if more members of a clan play together.</summary>
    public float BirdPointFactor => Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB ? WarStages.GetPointRate(members.Count) : 1f;

    public DateTime Now => clock.Now;

    public RoomTimer CreateTimer() => new(this, clock);

    public RateLimiter CreateRateLimiter(int max) => new(max, clock);

    /// <summary>Runs an action, and then sends its notices.</summary>
    /// <param name="answer">Sends the answer to the player who made the request.</param>
    /// <exception cref="Refusal">The action isn't allowed, and has had no effect.</exception>
    public void Run(Action action, Action? answer = null)
    {
        lock (accessLock)
        {
            try
            {
                action();
                answer?.Invoke();
                foreach ((IEnumerable<long> to, AsyncSocketClass notice) in notices) players.Tell(to, notice);
            }
            finally
            {
                notices.Clear();
            }
        }
    }

    /// <summary>The players who are watching. Nobody waits for them, and they can't influence the round.</summary>
    public Watchers Watchers { get; } = new();

    public void Tell(Member member, AsyncSocketClass notice) => Tell(member.Key, notice);

    public void Tell(long key, AsyncSocketClass notice) => notices.Add(([key], notice));

    /// <summary>Sends a notice to everybody who is in the room when it is sent, which can be later.</summary>
    public void Broadcast(AsyncSocketClass notice) => notices.Add((GetPresentKeys(except: null).Concat(Watchers.Keys), notice));

    public void TellMembers(AsyncSocketClass notice) => notices.Add((GetPresentKeys(except: null), notice));

    public void TellOthers(Member member, AsyncSocketClass notice) => notices.Add((GetPresentKeys(member).Concat(Watchers.Keys), notice));

    IEnumerable<long> GetPresentKeys(Member? except) =>
        members.Where(member => member != except && !member.IsAway).Select(static member => member.Key);

    public Member? Find(long key) => members.Find(member => member.Key == key);

    void Require(bool condition, eNETWORK_ERROR_MSG error)
    {
        if (Round is not null) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PLAYER_STATE);
        if (!condition) throw new Refusal(error);
        StartIdleTimer();
    }

    void StartIdleTimer() => idleTimer.Set(IdleTimeout, () => Close(eNETWORK_ERROR_MSG.NERR_ROOM_TIME_OVER));

    /// <summary>Allows a player to join. Only invited players can, and earlier members who weren't kicked.</summary>
    /// <param name="hasAccepted">Whether the player has accepted. The place is then reserved, so that two players don't come for the last
    /// one.</param>
    /// <returns>False if there is no place left.</returns>
    public bool Invite(long guest, bool hasAccepted)
    {
        if (!HasPlaceFor(guest)) return false;
        invitedPlayers.Add(guest);
        if (hasAccepted) reservations[guest] = clock.GetTimestamp();
        return true;
    }

    /// <summary>
    /// In a match, no place is reserved: the host invites one player at a time, and may have stopped waiting for the previous one.
    /// </summary>
    bool HasPlaceFor(long guest) => !IsFull
        && (IsMatch
            || members.Count + reservations.Count(other => other.Key != guest
                && clock.GetElapsedTime(other.Value) < JoinTimeout) < Capacity);

    /// <param name="items">The items that the player can use up.</param>
    public Member Join(JOIN_INFO info, List<SPEND_ITEM> items)
    {
        if (Round is not null) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_ROOMSTATE);
        bool isClosed = members.Count == 0 && lastIndex > 0; // the last member has just left, and the room can't be found any more
        if (isClosed) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_ROOM);
        Require(HasPlaceFor(info.userVexaKey), eNETWORK_ERROR_MSG.NERR_FULL_PLAYER);
        bool isExpected = Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB || members.Count == 0 || invitedPlayers.Contains(info.userVexaKey);
        Require(!HasParties && isExpected, eNETWORK_ERROR_MSG.NERR_FAIL_JOIN_ROOM);
        Member member = AddMember(info, items);
        if (member == Owner) return member;
        foreach (Member other in members) Tell(member, new sGAME_NOT_ROOM_JOIN { joinInfo = other.Info });
        Tell(member, Settings);
        if (Watchers.Keys.Any()) Tell(member, Watchers.Describe());
        foreach (Member ready in members.Where(static other => other.IsReady))
            Tell(member, new sGAME_NOT_ROOM_READY { readyPlayer = ready.Key });
        TellOthers(member, new sGAME_NOT_ROOM_JOIN { joinInfo = info });
        RoundChanged?.Invoke();
        return member;
    }

    Member AddMember(JOIN_INFO info, List<SPEND_ITEM> items)
    {
        info.playerIndex = (byte)lastIndex++;
        info.team = !IsMatch && !HasParties ? eSLOT_TEAM.NON_SLOT : members.Count < Capacity / 2 ? eSLOT_TEAM.RED_SLOT
            : eSLOT_TEAM.BLUE_SLOT;
        info.roomMaster = members.Count == 0;
        var member = new Member(info, items, this);
        members.Add(member);
        invitedPlayers.Add(member.Key);
        reservations.Remove(member.Key);
        SetShortTimeout(member, isShort: true);
        return member;
    }

    /// <summary>Fills the room with players whom the server has matched, tells them about each other, and starts the round.</summary>
    public void StartWith(IEnumerable<(JOIN_INFO Info, List<SPEND_ITEM> Items)> players)
    {
        foreach ((JOIN_INFO info, List<SPEND_ITEM> items) in players) AddMember(info, items);
        foreach (Member member in members)
        {
            Tell(member, new sGAME_ANS_ROOM_JOIN
            {
                ack = (byte)eACK_CODE.ACK_OK, index = (short)Index, roomCreateTime = Created.DBTIMESTAMP(),
                playerIndex = member.Info.playerIndex, team = member.Info.team,
            });
            foreach (Member other in members) Tell(member, new sGAME_NOT_ROOM_JOIN { joinInfo = other.Info });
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
        if (IsMatch && (!IsFull || member != Owner && HasJustChanged)) // meant for a player who has just left, or for other settings
        {
            Broadcast(new sGAME_NOT_ROOM_UNREADY { unreadyPlayer = member.Key });
            return;
        }
        member.IsReady = true;
        SetShortTimeout(member, isShort: true); // from now on the others wait for this player
        Broadcast(new sGAME_NOT_ROOM_READY { readyPlayer = member.Key });
        if (IsMatch && members.TrueForAll(static other => other.IsReady)) Start();
    }

    bool HasJustChanged => lastSettingsChange is { } since && clock.GetElapsedTime(since) < RecentChangePeriod;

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
        (Settings, lastSettingsChange) = (settings, clock.GetTimestamp());
        Broadcast(settings);
    }

    /// <summary>A player who has just left can't come back either.</summary>
    public void Kick(Member member, long key)
    {
        Require(member == Owner, eNETWORK_ERROR_MSG.NERR_NO_ROOMMASTER);
        Require(key != member.Key, eNETWORK_ERROR_MSG.NERR_NOT_ABLE_TO_KICK);
        invitedPlayers.Remove(key);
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
        SetShortTimeout(member, isShort: false); // the game may be silent while it leaves the round
        bool isPlayedOut = round.IsPlayedOutBy(member);
        round.GiveUp(member);
        if (round.IsOver) return true;
        MemberGaveUp?.Invoke(member, isPlayedOut);
        MemberLeft?.Invoke(member);
        RoundChanged?.Invoke();
        return false;
    }

    /// <summary>Called when a member's connection has ended.</summary>
    public void OnDisconnected(Member member)
    {
        if (Round is { IsOver: false } round) round.OnDisconnected(member);
        else Leave(member);
    }

    public void Remove(Member member)
    {
        members.Remove(member);
        if (IsMatch && Round is null) members.ForEach(static other => other.IsReady = false); // ready for a match with this member
        Owner?.Info.roomMaster = true;
        SetShortTimeout(member, isShort: false);
        MemberLeft?.Invoke(member);
        if (Round is null) RoundChanged?.Invoke();
        if (members.Count > 0) return;
        if (Round is null) Broadcast(new sGAME_NOT_WAIT_ROOM_BREAK()); // ends the wait of the watchers
        idleTimer.Stop();
        Round?.Stop();
    }

    /// <summary>
    /// Starts a round. Those who have been watching the waiting players of a match are notified, and join again like all later watchers. In
    /// rooms of several players, watchers don't wait, because they are still reading the last round's score card.
    /// </summary>
    void Start()
    {
        idleTimer.Stop();
        long[] formerWatchers = IsMatch ? [.. Watchers.Keys] : [];
        Watchers.Clear();
        Round = IsMatch ? new MatchRound(this) : HasParties ? new SwitchRound(this) : new StrokeRound(this);
        Round.Start();
        RoundChanged?.Invoke();
        foreach (long key in formerWatchers) Tell(key, new sGAME_NOT_ROOM_START { stageId = Settings.stageId });
    }

    /// <param name="isShort">Whether others are waiting for the member.</param>
    public void SetShortTimeout(Member member, bool isShort)
    {
        // an absent player may already be playing elsewhere
        if (!member.IsAway) players.Find(member.Key)?.Connection?.SetShortTimeout(isShort);
    }

    /// <summary>Disconnects a game that can no longer follow the round, so that it logs in again.</summary>
    public void Disconnect(Member member) => players.Find(member.Key)?.Connection?.Disconnect();

    /// <summary>
    /// Reports the results, and removes the members who were absent. After a match the others have to leave soon as well; in rooms of
    /// several players they stay.
    /// </summary>
    public void FinishRound(RoundResult[] results)
    {
        RoundChanged?.Invoke();
        RoundFinished?.Invoke(results);
        foreach (Member member in members.Where(static member => member.IsAway).ToList()) Leave(member);
        foreach (Member member in members)
        {
            member.IsReady = false;
            SetShortTimeout(member, isShort: false);
        }
        if (!IsMatch && !HasParties)
        {
            Round = null;
            if (members.Count > 0) StartIdleTimer();
        }
        else if (members.Count > 0) idleTimer.Set(TimeAfterMatch, () => members.ToList().ForEach(Remove));
    }

    /// <summary>Makes all members leave a waiting room.</summary>
    public void Close(eNETWORK_ERROR_MSG reason)
    {
        foreach (Member member in members.ToList())
        {
            Tell(member, new sGAME_NOT_WAIT_ROOM_BREAK { err = (ushort)reason });
            Remove(member);
        }
    }
}
