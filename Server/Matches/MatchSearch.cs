namespace Plumefrolic.Server;

/// <summary>
/// Finds opponents for ranked matches. Two meet when their points are near enough to each other, and the longer they look, the farther
/// apart they may be. A player for whom nobody is found hears so soon, and plays against a recorded round.
/// </summary>
[Paced]
sealed class MatchSearch
{
    const eMULTI_GAME_MODE Mode = eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH;
    const eCHANNEL_TYPE Channel = eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE;

    /// <summary>Somebody who looks alone gives others a moment to come: no longer than it takes to find a recorded round.</summary>
    static readonly TimeSpan Alone = TimeSpan.FromSeconds(3);

    static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(1), TimeToCome = TimeSpan.FromSeconds(20);

    readonly Rooms rooms;
    readonly Channels channels;
    readonly OnlinePlayers players;
    readonly TimeProvider clock;
    readonly Lock turn = new();
    readonly ITimer looking;

    /// <summary>In the order in which they came.</summary>
    readonly List<Seeker> seekers = [];

    readonly Dictionary<long, Pair> pairs = [];

    sealed record Seeker(JOIN_INFO Card, List<SPEND_ITEM> Things, long Since)
    {
        public long Key => Card.userVexaKey;

        /// <summary>How far an opponent's points may be from his, now and at last.</summary>
        public int Gap { get; set; } = MatchRules.GapAfter(TimeSpan.Zero, Card);

        public int WidestGap { get; } = MatchRules.GapAfter(MatchRules.SearchTimeOf(Card.grade), Card);

        public int DistanceTo(Seeker other) => Math.Abs(Card.matchLadderPoint - other.Card.matchLadderPoint);

        public bool MayMeet(Seeker other) => other != this && DistanceTo(other) <= Math.Min(WidestGap, other.WidestGap);

        public bool Fits(Seeker other) => other != this && DistanceTo(other) <= Math.Min(Gap, other.Gap);
    }

    /// <summary>Two who have found each other, and come to where players meet.</summary>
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

    /// <summary>A player who may look is told to wait, by the answer of a room, and then of a match, or that there is none.</summary>
    public void Search(Player player, sGAME_REQ_MATCHING_MATCH_MODE request, sGAME_ANS_ROOM_CREATE answer)
    {
        Account account = player.Account;
        var seeker = new Seeker(GolferCard.Of(account, Mode, clock.Now), Belongings.SpendsOf(player), clock.GetTimestamp());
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
            // else it runs, and many who come one after the other would put it off for ever
            if (isQuiet) looking.Change(BetweenLooks, Timeout.InfiniteTimeSpan);
        }
    }

    /// <summary>There is nobody for him.</summary>
    void Send(Seeker seeker) => players.Tell(seeker.Key, new sGAME_NOT_WAIT_ROOM_BREAK());

    TimeSpan TimeOf(Seeker seeker) => clock.GetElapsedTime(seeker.Since);

    /// <summary>The nearest opponent is the best one.</summary>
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
        rooms.Gather(Mode, MatchRules.SettingsFor((eMATCH_GRADE)Math.Min((byte)pair.First.Card.grade, (byte)pair.Second.Card.grade)),
            [.. pair.Both.Select(static side => (side.Card, side.Things))]);
    }

    void Forget(Pair pair)
    {
        foreach (Seeker side in pair.Both) pairs.Remove(side.Key);
    }

    /// <summary>The second to come doesn't know yet that the first has turned away.</summary>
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
            foreach (Seeker seeker in seekers) seeker.Gap = MatchRules.GapAfter(TimeOf(seeker), seeker.Card);
            foreach (Seeker seeker in seekers.ToList())
                if (seekers.Contains(seeker)) Match(seeker);
            foreach (Seeker seeker in seekers.ToList())
            {
                TimeSpan time = TimeOf(seeker);
                if (time < Alone || time < MatchRules.SearchTimeOf(seeker.Card.grade) && seekers.Exists(seeker.MayMeet)) continue;
                seekers.Remove(seeker);
                Send(seeker);
            }
            foreach (Pair pair in pairs.Values.Distinct().Where(pair => clock.GetElapsedTime(pair.Since) > TimeToCome).ToList()) Part(pair);
            if (seekers.Count + pairs.Count > 0) looking.Change(BetweenLooks, Timeout.InfiniteTimeSpan);
        }
    }

    /// <summary>One of them doesn't come.</summary>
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

    /// <summary>Who has found an opponent changes his connection once.</summary>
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
