namespace Plumefrolic.Server;

/// <summary>
/// Finds opponents for ranked matches. The points of two players must be close enough, but the allowed difference grows during the search.
/// A player without an opponent is notified soon, and plays against a recorded round.
/// </summary>
[RateLimited]
sealed class MatchSearch
{
    const eMULTI_GAME_MODE Mode = eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH;
    const eCHANNEL_TYPE Channel = eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE;

    /// <summary>The time for which a single player waits for others. It isn't longer than finding a recorded round.</summary>
    static readonly TimeSpan SoloWaitingTime = TimeSpan.FromSeconds(3);

    static readonly TimeSpan SearchInterval = TimeSpan.FromSeconds(1), JoinTimeout = TimeSpan.FromSeconds(20);

    readonly Rooms rooms;
    readonly Channels channels;
    readonly OnlinePlayers players;
    readonly TimeProvider clock;
    readonly Lock accessLock = new();
    readonly ITimer searchTimer;

    /// <summary>In the order of their arrival.</summary>
    readonly List<Seeker> seekers = [];

    readonly Dictionary<long, Pair> pairs = [];

    sealed record Seeker(JOIN_INFO Info, List<SPEND_ITEM> SpendItems, long Since)
    {
        public long Key => Info.userVexaKey;

        /// <summary>The largest allowed difference in points, now and at the end of the search.</summary>
        public int Gap { get; set; } = MatchRules.MaxGapAfter(TimeSpan.Zero, Info);

        public int MaxGap { get; } = MatchRules.MaxGapAfter(MatchRules.GetSearchTime(Info.grade), Info);

        public int DistanceTo(Seeker other) => Math.Abs(Info.matchLadderPoint - other.Info.matchLadderPoint);

        public bool CanMeet(Seeker other) => other != this && DistanceTo(other) <= Math.Min(MaxGap, other.MaxGap);

        public bool Fits(Seeker other) => other != this && DistanceTo(other) <= Math.Min(Gap, other.Gap);
    }

    /// <summary>Two matched players who are connecting to the meeting channel.</summary>
    sealed record Pair(Seeker First, Seeker Second, long Since)
    {
        public Seeker[] Both => [First, Second];

        public HashSet<long> Arrived { get; } = [];
    }

    public MatchSearch(Rooms rooms, Channels channels, OnlinePlayers players, TimeProvider clock)
    {
        (this.rooms, this.channels, this.players, this.clock) = (rooms, channels, players, clock);
        searchTimer = clock.CreateTimer(_ => ContinueSearch(), null, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
        players.Disconnected += OnDisconnected;
        channels.Arrived += OnArrived;
        rooms.SearchCancelled += StopSearch;
        rooms.DeckChanged += ChangeDeck;
    }

    /// <summary>
    /// Starts a search. The answer tells the player to wait; a notice follows about the match, or that there is no opponent.
    /// </summary>
    public void Search(Player player, sGAME_REQ_MATCHING_MATCH_MODE request, sGAME_ANS_ROOM_CREATE answer)
    {
        Account account = player.Account;
        var seeker = new Seeker(GolferInfo.CreateJoinInfo(account, Mode, clock.Now), Inventory.GetSpendItems(player), clock.GetTimestamp());
        bool canSearch = MatchRules.HasLiveMatches(seeker.Info.grade) && rooms.GetRoom(account.Key) is null;
        lock (accessLock)
        {
            player.Answer(answer);
            if (pairs.ContainsKey(account.Key)) return;
            bool wasIdle = seekers.Count + pairs.Count == 0;
            seekers.RemoveAll(other => other.Key == account.Key);
            if (!canSearch)
            {
                TellNoOpponent(seeker);
                return;
            }
            seekers.Add(seeker);
            Match(seeker);
            // a running timer must not be restarted, because a steady stream of players would delay it forever
            if (wasIdle) searchTimer.Change(SearchInterval, Timeout.InfiniteTimeSpan);
        }
    }

    /// <summary>Notifies the player that there is no opponent.</summary>
    void TellNoOpponent(Seeker seeker) => players.Tell(seeker.Key, new sGAME_NOT_WAIT_ROOM_BREAK());

    TimeSpan GetWaitingTime(Seeker seeker) => clock.GetElapsedTime(seeker.Since);

    /// <summary>Chooses the opponent with the most similar points.</summary>
    void Match(Seeker seeker)
    {
        if (seekers.Where(seeker.Fits).MinBy(seeker.DistanceTo) is not { } other) return;
        seekers.Remove(seeker);
        seekers.Remove(other);
        var pair = new Pair(other, seeker, clock.GetTimestamp());
        foreach (Seeker matched in pair.Both)
        {
            pairs[matched.Key] = pair;
            if (players.Find(matched.Key) is not { Connection: { } connection } player) continue;
            if (channels.IsAt(player, Channel)) pair.Arrived.Add(matched.Key);
            else connection.Send(channels.CreateMoveMessage(player, Channel));
        }
        StartIfBothArrived(pair);
    }

    void StartIfBothArrived(Pair pair)
    {
        if (pair.Arrived.Count < pair.Both.Length) return;
        RemovePair(pair);
        rooms.StartRoom(Mode, MatchRules.SettingsFor((eMATCH_GRADE)Math.Min((byte)pair.First.Info.grade, (byte)pair.Second.Info.grade)),
            [.. pair.Both.Select(static matched => (matched.Info, matched.SpendItems))]);
    }

    void RemovePair(Pair pair)
    {
        foreach (Seeker matched in pair.Both) pairs.Remove(matched.Key);
    }

    /// <summary>Handles the arrival of a matched player. The other one may have left meanwhile.</summary>
    void OnArrived(Player player)
    {
        long key = player.Account.Key;
        if (!channels.IsAt(player, Channel)) return;
        lock (accessLock)
        {
            if (pairs.TryGetValue(key, out Pair? pair))
            {
                pair.Arrived.Add(key);
                StartIfBothArrived(pair);
            }
            else if (rooms.GetRoom(key) is null) players.Tell(key, new sGAME_NOT_WAIT_ROOM_BREAK());
        }
    }

    void ContinueSearch()
    {
        lock (accessLock)
        {
            foreach (Seeker seeker in seekers) seeker.Gap = MatchRules.MaxGapAfter(GetWaitingTime(seeker), seeker.Info);
            foreach (Seeker seeker in seekers.ToList())
                if (seekers.Contains(seeker)) Match(seeker);
            foreach (Seeker seeker in seekers.ToList())
            {
                TimeSpan time = GetWaitingTime(seeker);
                if (time < SoloWaitingTime || time < MatchRules.GetSearchTime(seeker.Info.grade) && seekers.Exists(seeker.CanMeet))
                    continue;
                seekers.Remove(seeker);
                TellNoOpponent(seeker);
            }
            foreach (Pair pair in pairs.Values.Distinct().Where(pair => clock.GetElapsedTime(pair.Since) > JoinTimeout).ToList())
                BreakPair(pair);
            if (seekers.Count + pairs.Count > 0) searchTimer.Change(SearchInterval, Timeout.InfiniteTimeSpan);
        }
    }

    /// <summary>Called when one of them doesn't arrive.</summary>
    void BreakPair(Pair pair)
    {
        RemovePair(pair);
        foreach (Seeker matched in pair.Both) TellNoOpponent(matched);
    }

    void StopSearch(long key)
    {
        lock (accessLock)
        {
            seekers.RemoveAll(seeker => seeker.Key == key);
            if (pairs.TryGetValue(key, out Pair? pair)) BreakPair(pair);
        }
    }

    /// <summary>Called when a connection has ended. A matched player changes the connection once, which doesn't end the search.</summary>
    void OnDisconnected(Player player)
    {
        if (player.Key is not { } key) return;
        lock (accessLock)
            if (pairs.TryGetValue(key, out Pair? pair) && !pair.Arrived.Contains(key)) return;
        StopSearch(key);
        rooms.OnDisconnected(player);
    }

    void ChangeDeck(Account account)
    {
        lock (accessLock)
            if (seekers.Find(seeker => seeker.Key == account.Key) is { } seeker)
                seeker.Info.deckInfos = [GolferInfo.CreateDeck(account, Mode)];
    }
}
