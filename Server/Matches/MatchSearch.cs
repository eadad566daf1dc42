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
    static readonly TimeSpan Alone = TimeSpan.FromSeconds(3);

    static readonly TimeSpan SearchInterval = TimeSpan.FromSeconds(1), JoinTimeout = TimeSpan.FromSeconds(20);

    readonly Rooms rooms;
    readonly Channels channels;
    readonly OnlinePlayers players;
    readonly TimeProvider clock;
    readonly Lock turn = new();
    readonly ITimer looking;

    /// <summary>In the order of their arrival.</summary>
    readonly List<Seeker> seekers = [];

    readonly Dictionary<long, Pair> pairs = [];

    sealed record Seeker(JOIN_INFO Card, List<SPEND_ITEM> Things, long Since)
    {
        public long Key => Card.userVexaKey;

        /// <summary>The largest allowed difference in points, now and at the end of the search.</summary>
        public int Gap { get; set; } = MatchRules.MaxGapAfter(TimeSpan.Zero, Card);

        public int MaxGap { get; } = MatchRules.MaxGapAfter(MatchRules.SearchTimeOf(Card.grade), Card);

        public int DistanceTo(Seeker other) => Math.Abs(Card.matchLadderPoint - other.Card.matchLadderPoint);

        public bool MayMeet(Seeker other) => other != this && DistanceTo(other) <= Math.Min(MaxGap, other.MaxGap);

        public bool Fits(Seeker other) => other != this && DistanceTo(other) <= Math.Min(Gap, other.Gap);
    }

    /// <summary>Two matched players who are connecting to the meeting channel.</summary>
    sealed record Pair(Seeker First, Seeker Second, long Since)
    {
        public Seeker[] Both => [First, Second];

        public HashSet<long> Here { get; } = [];
    }

    public MatchSearch(Rooms rooms, Channels channels, OnlinePlayers players, TimeProvider clock)
    {
        (this.rooms, this.channels, this.players, this.clock) = (rooms, channels, players, clock);
        looking = clock.CreateTimer(_ => Look(), null, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
        players.Left += Lose;
        channels.Arrived += Welcome;
        rooms.Declined += Stop;
        rooms.DeckChanged += ChangeDeck;
    }

    /// <summary>
    /// Starts a search. The answer tells the player to wait; a notice follows about the match, or that there is no opponent.
    /// </summary>
    public void Search(Player player, sGAME_REQ_MATCHING_MATCH_MODE request, sGAME_ANS_ROOM_CREATE answer)
    {
        Account account = player.Account;
        var seeker = new Seeker(GolferCard.Of(account, Mode, clock.Now), Inventory.SpendsOf(player), clock.GetTimestamp());
        bool mayLook = MatchRules.MeetsPlayers(seeker.Card.grade) && rooms.RoomOf(account.Key) is null;
        lock (turn)
        {
            player.Answer(answer);
            if (pairs.ContainsKey(account.Key)) return;
            bool isQuiet = seekers.Count + pairs.Count == 0;
            seekers.RemoveAll(other => other.Key == account.Key);
            if (!mayLook)
            {
                Send(seeker);
                return;
            }
            seekers.Add(seeker);
            Match(seeker);
            // a running timer must not be restarted, because a steady stream of players would delay it forever
            if (isQuiet) looking.Change(SearchInterval, Timeout.InfiniteTimeSpan);
        }
    }

    /// <summary>Notifies the player that there is no opponent.</summary>
    void Send(Seeker seeker) => players.Tell(seeker.Key, new sGAME_NOT_WAIT_ROOM_BREAK());

    TimeSpan WaitingTimeOf(Seeker seeker) => clock.GetElapsedTime(seeker.Since);

    /// <summary>Chooses the opponent with the most similar points.</summary>
    void Match(Seeker seeker)
    {
        if (seekers.Where(seeker.Fits).MinBy(seeker.DistanceTo) is not { } other) return;
        seekers.Remove(seeker);
        seekers.Remove(other);
        var pair = new Pair(other, seeker, clock.GetTimestamp());
        foreach (Seeker side in pair.Both)
        {
            pairs[side.Key] = pair;
            if (players.Find(side.Key) is not { Line: { } line } player) continue;
            if (channels.IsAt(player, Channel)) pair.Here.Add(side.Key);
            else line.Send(channels.Lead(player, Channel));
        }
        BeginIfHere(pair);
    }

    void BeginIfHere(Pair pair)
    {
        if (pair.Here.Count < pair.Both.Length) return;
        Forget(pair);
        rooms.StartRoom(Mode, MatchRules.SettingsFor((eMATCH_GRADE)Math.Min((byte)pair.First.Card.grade, (byte)pair.Second.Card.grade)),
            [.. pair.Both.Select(static side => (side.Card, side.Things))]);
    }

    void Forget(Pair pair)
    {
        foreach (Seeker side in pair.Both) pairs.Remove(side.Key);
    }

    /// <summary>Handles the arrival of a matched player. The other one may have left meanwhile.</summary>
    void Welcome(Player player)
    {
        long key = player.Account.Key;
        if (!channels.IsAt(player, Channel)) return;
        lock (turn)
        {
            if (pairs.TryGetValue(key, out Pair? pair))
            {
                pair.Here.Add(key);
                BeginIfHere(pair);
            }
            else if (rooms.RoomOf(key) is null) players.Tell(key, new sGAME_NOT_WAIT_ROOM_BREAK());
        }
    }

    void Look()
    {
        lock (turn)
        {
            foreach (Seeker seeker in seekers) seeker.Gap = MatchRules.MaxGapAfter(WaitingTimeOf(seeker), seeker.Card);
            foreach (Seeker seeker in seekers.ToList())
                if (seekers.Contains(seeker)) Match(seeker);
            foreach (Seeker seeker in seekers.ToList())
            {
                TimeSpan time = WaitingTimeOf(seeker);
                if (time < Alone || time < MatchRules.SearchTimeOf(seeker.Card.grade) && seekers.Exists(seeker.MayMeet)) continue;
                seekers.Remove(seeker);
                Send(seeker);
            }
            foreach (Pair pair in pairs.Values.Distinct().Where(pair => clock.GetElapsedTime(pair.Since) > JoinTimeout).ToList())
                Part(pair);
            if (seekers.Count + pairs.Count > 0) looking.Change(SearchInterval, Timeout.InfiniteTimeSpan);
        }
    }

    /// <summary>Called when one of them doesn't arrive.</summary>
    void Part(Pair pair)
    {
        Forget(pair);
        foreach (Seeker side in pair.Both) Send(side);
    }

    void Stop(long key)
    {
        lock (turn)
        {
            seekers.RemoveAll(seeker => seeker.Key == key);
            if (pairs.TryGetValue(key, out Pair? pair)) Part(pair);
        }
    }

    /// <summary>Called when a connection has ended. A matched player changes the connection once, which doesn't end the search.</summary>
    void Lose(Player player)
    {
        if (player.Key is not { } key) return;
        lock (turn)
            if (pairs.TryGetValue(key, out Pair? pair) && !pair.Here.Contains(key)) return;
        Stop(key);
        rooms.Lose(player);
    }

    void ChangeDeck(Account account)
    {
        lock (turn)
            if (seekers.Find(seeker => seeker.Key == account.Key) is { } seeker) seeker.Card.deckInfos = [GolferCard.DeckOf(account, Mode)];
    }
}
