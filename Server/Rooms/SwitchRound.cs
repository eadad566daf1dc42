namespace Plumefrolic.Server;

/// <summary>
/// A round of two pairs. All players play at once, and when both balls of a pair have come to rest, the partners swap them. The pair with
/// fewer strokes wins, or the faster one after a tie.
/// </summary>
sealed class SwitchRound : Round
{
    static readonly TableRow RuleRow = TableRow.Read("SWITCH_MATCH_RULE_TABLE")[0];

    static readonly TimeSpan TurnTime =
        TimeSpan.FromSeconds(RuleRow.Int("SHOT_TIME")), LateTurnTime = TimeSpan.FromSeconds(RuleRow.Int("PENALTY_TIME"));

    static readonly TimeSpan BallChangeDelay =
        TimeSpan.FromSeconds(2), ResultDuration = TimeSpan.FromSeconds(5), MaxAbsence = TimeSpan.FromMinutes(2);

    /// <summary>How much longer a turn can get for players who lose the connection and return.</summary>
    static readonly TimeSpan MaxTurnDelay = TimeSpan.FromSeconds(90);

    readonly Party[] parties;

    /// <summary>Two partners with their balls.</summary>
    /// <param name="AbsenceTimer">Runs while both partners are absent.</param>
    sealed record Party(Member First, Member Second, RoomTimer BallChangeTimer, RoomTimer AbsenceTimer)
    {
        public Member[] Members => [First, Second];

        /// <summary>The members whose ball is at rest, until the partner's is, too.</summary>
        public HashSet<Member> AtRest { get; } = [];

        /// <summary>The members who were absent for their whole turn.</summary>
        public HashSet<Member> MissedTurn { get; } = [];

        public bool IsFinished => First.Hole.IsFinished && Second.Hole.IsFinished;

        /// <summary>Whether one ball is finished, and its player is there to continue with the other one.</summary>
        public bool HasSubstitute => Members.Any(static member => member is { IsAway: false, Hole.IsFinished: true });

        /// <summary>
        /// Whether the partners keep their balls. This is the case when a finished ball's player is absent; otherwise nobody plays the same
        /// ball twice in a row.
        /// </summary>
        public bool KeepsBalls => Members.Any(static member => member is { IsAway: true, Hole.IsFinished: true });

        public bool IsGivenUp { get; set; }

        public (int Strokes, int Time) HoleScore =>
            (First.Hole.CountedStrokes + Second.Hole.CountedStrokes, -First.Form.SavedSeconds - Second.Form.SavedSeconds);

        public (int Strokes, int Time) TotalScore =>
            (First.TotalStrokes + Second.TotalStrokes, -First.TotalSavedSeconds - Second.TotalSavedSeconds);
    }

    readonly Dictionary<Member, TurnStart> turnStarts = [];

    /// <summary>Until when each player can save time. A lost connection extends the turn, but not this.</summary>
    readonly Dictionary<Member, DateTime> savingEnds = [];

    public SwitchRound(Room room) : base(room, hasPlayOff: false) => parties =
    [
        .. room.Members.GroupBy(static member => member.Info.team)
        .Select(pair => new Party(pair.First(), pair.Last(), room.CreateTimer(), room.CreateTimer())),
    ];

    protected override Member FirstPlayer => Present.FirstOrDefault() ?? Room.Members[0];

    protected override int GetMaxUses(int itemId) => RoomSettings.GetMaxUses(itemId, RuleRow.Int("SPEND_LIMIT"));

    Party GetParty(Member member) => parties.First(party => party.Members.Contains(member));

    protected override bool CanPlay(Member member) => base.CanPlay(member) && !GetParty(member).AtRest.Contains(member);

    protected override void BeginHole()
    {
        foreach (Party party in parties)
        {
            party.AtRest.Clear();
            (party.First.Hole, party.Second.Hole) = (new HolePlay(), new HolePlay { Ball = 1 });
            foreach (Member member in party.Members) BeginTurn(member);
        }
        Room.Broadcast(DescribeAllTurns());
    }

    sGAME_NOT_GAME_HOLE_PLAYS DescribeAllTurns() => DescribeTurns(parties.SelectMany(static party => party.Members));

    sGAME_NOT_GAME_HOLE_PLAYS DescribeTurns(IEnumerable<Member> members) => new()
    {
        plays = [.. members.Select(member => new HOLE_PLAY
        {
            firstShotPlayerVexaKey = member.Key, startTime = GetTurnStart(member).DBTIMESTAMP(), ballIndex = member.Hole.Ball,
        })],
    };

    void BeginTurn(Member member)
    {
        savingEnds[member] = Room.Now + GetTurnTime(member);
        SetTurnStart(member, new TurnStart(Room.Now, Latest: Room.Now + MaxTurnDelay));
    }

    void SetTurnStart(Member member, TurnStart start)
    {
        turnStarts[member] = start;
        if (Present.Any()) member.Timer.Set(GetTurnTimeLeft(member), () =>
        {
            if (member.IsAway) GetParty(member).MissedTurn.Add(member);
            RunOutOfTime(member);
        });
    }

    /// <summary>
    /// Finishes the ball of a player who was absent for a whole turn, unless the partner can continue with it. The partner then plays alone
    /// until the player is back.
    /// </summary>
    void FinishMissedBalls(Party party)
    {
        if (!party.HasSubstitute)
            foreach (Member member in party.MissedTurn.Where(static member => member is { IsAway: true, Hole.IsFinished: false }))
            {
                EndAtDoublePar(member);
                ScoreDoublePar(member);
            }
        party.MissedTurn.Clear();
    }

    /// <summary>An absent player gets a full turn, because a short one would be over before the player can return.</summary>
    protected override TimeSpan GetTurnTime(Member member) => member is { WasLate: true, IsAway: false } ? LateTurnTime : TurnTime;

    protected override DateTime GetTurnStart(Member member) => turnStarts.TryGetValue(member, out TurnStart start) ? start.Time : Room.Now;

    protected override int GetSavedSeconds(Member member) =>
        (int)Math.Max((savingEnds[member] - member.Hole.PressedAt).TotalSeconds, 0);

    protected override void ContinueAfter(Member last)
    {
        Party party = GetParty(last);
        party.AtRest.Add(last);
        if (party.Members.Any(CanPlay)) return;
        FinishMissedBalls(party); // only now is it known whether the partner's last ball is in the cup
        Room.Broadcast(new sGAME_NOT_GAME_SHOT_MOTION_END { team = last.Info.team });
        if (!party.IsFinished) party.BallChangeTimer.Set(BallChangeDelay, () => ChangeBalls(party));
        else if (parties.All(static other => other.IsFinished)) CloseHole();
    }

    void ChangeBalls(Party party)
    {
        party.AtRest.Clear();
        if (!party.KeepsBalls) (party.First.Hole, party.Second.Hole) = (party.Second.Hole, party.First.Hole);
        var notice = new sGAME_NOT_GAME_NEXT_PLAYERS { team = party.First.Info.team };
        foreach (Member member in party.Members.Where(CanPlay))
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

    void CloseHole()
    {
        EndHole(member => GetResult(member, static party => party.HoleScore));
        if (HoleIndex + 1 < RegularHoles.Length) Timer.Set(ResultDuration, () => LoadHole(HoleIndex + 1));
        else Finish(GetRoundResult); // each game shows the end of the hole first
    }

    eRESULT GetResult(Member member, Func<Party, (int Strokes, int Time)> getScore)
    {
        Party ownParty = GetParty(member), other = parties.First(party => party != ownParty);
        if (ownParty.IsGivenUp || other.IsGivenUp) return ownParty.IsGivenUp ? eRESULT.LOSE : eRESULT.WINNER;
        return getScore(ownParty).CompareTo(getScore(other)) switch { < 0 => eRESULT.WINNER, 0 => eRESULT.DRAW, _ => eRESULT.LOSE };
    }

    protected override Member GetBallOwner(Member member) => GetParty(member).Members[member.Hole.Ball];

    protected override void DescribeBalls(ROOMGAMEHISTORY history, Member? returning)
    {
        if (!IsPlaying) return; // between two holes there are no balls
        foreach (Member member in parties.SelectMany(static party => party.Members))
        {
            BallState ball = BallStateFor(returning, member);
            LASTSHOTINFO lastShot = history.lastShot[(int)member.Info.team, member.Hole.Ball];
            (lastShot.shotPlayerVexaKey, lastShot.shotCount) = (member.Key, (byte)Math.Min(ball.Strokes, byte.MaxValue));
            // the returning player will still see the others' strokes
            lastShot.isShotted = GetParty(member).AtRest.Contains(member) || member == returning && member.Hole.Phase != StrokePhase.Aiming;
            lastShot.mapTile = (byte)(ball.IsHoled ? eTERRAIN_TYPE.HOLE : eTERRAIN_TYPE.FAIRWAY);
            (lastShot.posX, lastShot.posY, lastShot.posZ) = GetLie(ball);
        }
    }

    protected override void TellTurn(long watcher) => Room.Tell(watcher, DescribeAllTurns());

    /// <summary>The player's turn starts again. If the ball is finished, the player watches until the balls are swapped.</summary>
    protected override void OnReturn(Member member)
    {
        bool wasPaused = !Present.Any(other => other != member);
        GetParty(member).AbsenceTimer.Stop();
        if (wasPaused) RestartAbsences();
        if (!IsPlaying) return;
        foreach (Member next in wasPaused ? Room.Members : [member]) RestartTurn(next, wasPaused);
        Room.Tell(member, DescribeAllTurns());
    }

    /// <summary>Restarts a player's turn. The others see the clock run again instead of a timeout.</summary>
    void RestartTurn(Member member, bool wasPaused)
    {
        if (!CanPlay(member) || member.Hole.Phase != StrokePhase.Aiming) return;
        if (wasPaused) BeginTurn(member);
        else SetTurnStart(member, turnStarts[member].DelayTo(Room.Now));
        Room.TellOthers(member, DescribeTurns([member]));
    }

    /// <summary>All connections may break at once, as when a network fails: then the match pauses until a player returns.</summary>
    protected override void OnAllGone(Member last)
    {
        foreach (Member member in Room.Members)
            if (member.Hole.Phase == StrokePhase.Aiming) member.Timer.Stop();
        RestartAbsences();
    }

    /// <summary>From now on, both parties have the same time to return.</summary>
    void RestartAbsences()
    {
        foreach (Party party in parties) ContinueWithout(party.First);
    }

    /// <summary>A player who loses the connection gets a full turn to return, however much time was already used.</summary>
    protected override void ContinueWithout(Member member)
    {
        RestartTurn(member, wasPaused: false);
        if (GetParty(member).Members.All(static other => other.IsAway)) GetParty(member).AbsenceTimer.Set(MaxAbsence, () =>
        {
            if (Present.Any()) GiveUp(member);
            else base.OnAllGone(member);
        });
    }

    protected override eRESULT GetRoundResult(Member member) => GetResult(member, static party => party.TotalScore);

    /// <summary>A player who gives up also ends the match for the partner.</summary>
    public override void GiveUp(Member member)
    {
        if (IsOver) return;
        GetParty(member).IsGivenUp = true;
        foreach (Member partner in GetParty(member).Members) partner.HasGivenUp = partner == member || partner.IsAway;
        Room.Broadcast(new sGAME_NOT_GAME_DROP_OUT { playerVexaKey = member.Key });
        if (IsPlaying) EndHole(player => GetResult(player, static party => party.HoleScore));
        Finish(GetRoundResult);
    }

    public override void Stop()
    {
        base.Stop();
        foreach (Party party in parties)
        {
            party.BallChangeTimer.Stop();
            party.AbsenceTimer.Stop();
        }
    }
}
