namespace Plumefrolic.Server;

/// <summary>
/// A round of two pairs. All players play at once, and when both balls of a pair have come to rest, the partners swap them. The pair with
/// fewer strokes wins, or the faster one after a tie.
/// </summary>
sealed class SwitchRound : Round
{
    static readonly TableRow Rule = TableRow.Read("SWITCH_MATCH_RULE_TABLE")[0];

    static readonly TimeSpan TurnTime =
        TimeSpan.FromSeconds(Rule.Int("SHOT_TIME")), LateTurnTime = TimeSpan.FromSeconds(Rule.Int("PENALTY_TIME"));

    static readonly TimeSpan BallChangeDelay =
        TimeSpan.FromSeconds(2), Pause = TimeSpan.FromSeconds(5), MaxAbsence = TimeSpan.FromMinutes(2);

    readonly Party[] parties;

    /// <summary>Two partners with their balls.</summary>
    /// <param name="Absence">Runs while both partners are absent.</param>
    sealed record Party(Member A, Member B, RoomTimer Change, RoomTimer Absence)
    {
        public Member[] Members => [A, B];

        /// <summary>The members whose ball is at rest, until the partner's is, too.</summary>
        public HashSet<Member> Resting { get; } = [];

        /// <summary>The members who were absent for their whole turn.</summary>
        public HashSet<Member> Missing { get; } = [];

        public bool IsFinished => A.Hole.IsFinished && B.Hole.IsFinished;

        /// <summary>Whether one ball is finished, and its player is there to continue with the other one.</summary>
        public bool HasSubstitute => Members.Any(static member => member is { IsAway: false, Hole.IsFinished: true });

        /// <summary>
        /// Whether the partners keep their balls. This is the case when a finished ball's player is absent; otherwise nobody plays the same
        /// ball twice in a row.
        /// </summary>
        public bool KeepsBalls => Members.Any(static member => member is { IsAway: true, Hole.IsFinished: true });

        public bool IsGivenUp { get; set; }

        public (int Strokes, int Time) HoleScore => (A.Hole.Count + B.Hole.Count, -A.Form.Saved - B.Form.Saved);

        public (int Strokes, int Time) TotalScore => (A.Total + B.Total, -A.TotalSavedSeconds - B.TotalSavedSeconds);
    }

    readonly Dictionary<Member, DateTime> turns = [];

    public SwitchRound(Room room) : base(room, hasPlayOff: false) => parties =
    [
        .. room.Members.GroupBy(static member => member.Info.team)
        .Select(pair => new Party(pair.First(), pair.Last(), room.CreateTimer(), room.CreateTimer())),
    ];

    protected override Member First => Present.FirstOrDefault() ?? Room.Members[0];

    protected override int MaxUsesOf(int thing) => RoomSettings.MaxUsesOf(thing, Rule.Int("SPEND_LIMIT"));

    Party PartyOf(Member member) => parties.First(party => party.Members.Contains(member));

    protected override bool Plays(Member member) => base.Plays(member) && !PartyOf(member).Resting.Contains(member);

    protected override void BeginHole()
    {
        foreach (Party party in parties)
        {
            party.Resting.Clear();
            (party.A.Hole, party.B.Hole) = (new HolePlay(), new HolePlay { Ball = 1 });
            foreach (Member member in party.Members) BeginTurn(member);
        }
        Room.Broadcast(AllTurns());
    }

    sGAME_NOT_GAME_HOLE_PLAYS AllTurns() => TurnsOf(parties.SelectMany(static party => party.Members));

    sGAME_NOT_GAME_HOLE_PLAYS TurnsOf(IEnumerable<Member> members) => new()
    {
        plays = [.. members.Select(member => new HOLE_PLAY
        {
            firstShotPlayerVexaKey = member.Key, startTime = turns.GetValueOrDefault(member, Room.Now)
                .DBTIMESTAMP(), ballIndex = member.Hole.Ball,
        })],
    };

    void BeginTurn(Member member)
    {
        turns[member] = Room.Now;
        if (Present.Any())
            member.Timer.Set(TurnTimeOf(member) + TimeSpan.FromSeconds(member.IsAway ? TurnGrace.Absence : TurnGrace.Gauge), () =>
        {
            if (member.IsAway) PartyOf(member).Missing.Add(member);
            RunOutOfTime(member);
        });
    }

    /// <summary>
    /// Finishes the ball of a player who was absent for a whole turn, unless the partner can continue with it. The partner then plays alone
    /// until the player is back.
    /// </summary>
    void LeaveOut(Party party)
    {
        if (!party.HasSubstitute)
            foreach (Member member in party.Missing.Where(static member => member is { IsAway: true, Hole.IsFinished: false }))
            {
                EndAtDoublePar(member);
                ScoreDoublePar(member);
            }
        party.Missing.Clear();
    }

    /// <summary>An absent player gets a full turn, because a short one would be over before the player can return.</summary>
    protected override TimeSpan TurnTimeOf(Member member) => member is { WasLate: true, IsAway: false } ? LateTurnTime : TurnTime;

    protected override DateTime TurnStartOf(Member member) => turns[member];

    protected override bool CountsSavedTime => true;

    protected override void GoOn(Member last)
    {
        Party party = PartyOf(last);
        party.Resting.Add(last);
        if (party.Members.Any(Plays)) return;
        LeaveOut(party); // only now is it known whether the partner's last ball is in the cup
        Room.Broadcast(new sGAME_NOT_GAME_SHOT_MOTION_END { team = last.Info.team });
        if (!party.IsFinished) party.Change.Set(BallChangeDelay, () => ChangeBalls(party));
        else if (parties.All(static other => other.IsFinished)) Close();
    }

    void ChangeBalls(Party party)
    {
        party.Resting.Clear();
        if (!party.KeepsBalls) (party.A.Hole, party.B.Hole) = (party.B.Hole, party.A.Hole);
        var notice = new sGAME_NOT_GAME_NEXT_PLAYERS { team = party.A.Info.team };
        foreach (Member member in party.Members.Where(Plays))
        {
            BeginTurn(member);
            notice.nextPlayers.Add(new NEXT_PLAYER
            {
                nextShotPlayerVexaKey = member.Key, shotStartTime = Room.Now.DBTIMESTAMP(), isTurnStart = true,
                ballIndex = member.Hole.Ball,
            });
        }
        Room.Broadcast(notice);
    }

    void Close()
    {
        EndHole(member => ResultOf(member, static party => party.HoleScore));
        if (Current + 1 < Regular.Length) Timer.Set(Pause, () => LoadHole(Current + 1));
        else Finish(PlaceOf); // each game shows the end of the hole first
    }

    eRESULT ResultOf(Member member, Func<Party, (int Strokes, int Time)> count)
    {
        Party own = PartyOf(member), other = parties.First(party => party != own);
        if (own.IsGivenUp || other.IsGivenUp) return own.IsGivenUp ? eRESULT.LOSE : eRESULT.WINNER;
        return count(own).CompareTo(count(other)) switch { < 0 => eRESULT.WINNER, 0 => eRESULT.DRAW, _ => eRESULT.LOSE };
    }

    protected override Member BallOwnerOf(Member member) => PartyOf(member).Members[member.Hole.Ball];

    protected override void DescribeBalls(ROOMGAMEHISTORY told, Member? returning)
    {
        if (!IsPlaying) return; // between two holes there are no balls
        foreach (Member member in parties.SelectMany(static party => party.Members))
        {
            BallState ball = BallStateFor(returning, member);
            LASTSHOTINFO stand = told.lastShot[(int)member.Info.team, member.Hole.Ball];
            (stand.shotPlayerVexaKey, stand.shotCount) = (member.Key, (byte)Math.Min(ball.Strokes, byte.MaxValue));
            // the returning player will still see the others' strokes
            stand.isShotted = PartyOf(member).Resting.Contains(member) || member == returning && member.Hole.Phase != StrokePhase.Aiming;
            stand.mapTile = (byte)(ball.IsHoled ? eTERRAIN_TYPE.HOLE : eTERRAIN_TYPE.FAIRWAY);
            (stand.posX, stand.posY, stand.posZ) = LieOf(ball);
        }
    }

    protected override void TellTurn(long watcher) => Room.Tell(watcher, AllTurns());

    /// <summary>The player's turn starts again. If the ball is finished, the player watches until the balls are swapped.</summary>
    protected override void Readmit(Member member)
    {
        bool stoodStill = !Present.Any(other => other != member);
        PartyOf(member).Absence.Stop();
        if (stoodStill) MissAll();
        if (!IsPlaying) return;
        foreach (Member next in stoodStill ? Room.Members : [member]) RestartTurn(next);
        Room.Tell(member, AllTurns());
    }

    /// <summary>Restarts a player's turn. The others see the clock run again instead of a timeout.</summary>
    void RestartTurn(Member member)
    {
        if (!Plays(member) || member.Hole.Phase != StrokePhase.Aiming) return;
        BeginTurn(member);
        Room.TellOthers(member, TurnsOf([member]));
    }

    /// <summary>All connections may break at once, as when a network fails: then the match pauses until a player returns.</summary>
    protected override void Abandon(Member last)
    {
        foreach (Member member in Room.Members)
            if (member.Hole.Phase == StrokePhase.Aiming) member.Timer.Stop();
        MissAll();
    }

    /// <summary>From now on, both parties have the same time to return.</summary>
    void MissAll()
    {
        foreach (Party party in parties) Miss(party.A);
    }

    /// <summary>A player who loses the connection gets a full turn to return, however much time was already used.</summary>
    protected override void Miss(Member member)
    {
        RestartTurn(member);
        if (PartyOf(member).Members.All(static other => other.IsAway)) PartyOf(member).Absence.Set(MaxAbsence, () =>
        {
            if (Present.Any()) GiveUp(member);
            else base.Abandon(member);
        });
    }

    protected override eRESULT PlaceOf(Member member) => ResultOf(member, static party => party.TotalScore);

    /// <summary>A player who gives up also ends the match for the partner.</summary>
    public override void GiveUp(Member member)
    {
        if (IsOver) return;
        PartyOf(member).IsGivenUp = true;
        foreach (Member partner in PartyOf(member).Members) partner.HasGivenUp = partner == member || partner.IsAway;
        Room.Broadcast(new sGAME_NOT_GAME_DROP_OUT { playerVexaKey = member.Key });
        if (IsPlaying) EndHole(player => ResultOf(player, static party => party.HoleScore));
        Finish(PlaceOf);
    }

    public override void Stop()
    {
        base.Stop();
        foreach (Party party in parties)
        {
            party.Change.Stop();
            party.Absence.Stop();
        }
    }
}
