namespace Plumefrolic.Server;

/// <summary>
/// A match between two players, who take turns from the tee on. If it is tied after the last hole, a single stroke on a short hole decides
/// it.
/// </summary>
sealed class MatchRound : Round
{
    static readonly TimeSpan TurnTime = MatchRules.TurnTime, LateTurnTime = MatchRules.LateTurnTime;

    static readonly TimeSpan AwayTurnTime = TimeSpan.FromSeconds(2), MaxAbsence = TimeSpan.FromMinutes(2),
        LateReturnThreshold = TimeSpan.FromSeconds(15);

    readonly Member owner, guest;
    Member first;
    Member? turn;

    /// <summary>A player who cancelled the search at the very moment when the match was opened. This doesn't count as a defeat.</summary>
    Member? missing;

    /// <summary>How many more holes the owner has won than the guest.</summary>
    int lead;

    /// <summary>The hole on which the caddies can have a wish.</summary>
    readonly int wishedHole;

    DateTime turnBegan, missedSince;

    public MatchRound(Room room) : base(room, hasPlayOff: true) =>
        (owner, guest, first, wishedHole) = (room.Members[0], room.Members[1], room.Members[0], CaddieMissions.DrawHole(Regular.Length));

    /// <summary>The lower of the two players' grades sets the limits, between friends too.</summary>
    protected override int MaxUsesOf(int thing) =>
        RoomSettings.MaxUsesOf(thing, IsPlayOff ? MatchRules.PlayOffLimits
            : MatchRules.LimitsOf((eMATCH_GRADE)Math.Min((byte)owner.Info.grade, (byte)guest.Info.grade)));

    /// <summary>The caddies' wish in this match; null until its hole is reached.</summary>
    public CaddieWish? Wish { get; private set; }

    protected override Member First => first;

    bool IsPlayOff => Current == Regular.Length;

    Member OpponentOf(Member member) => member == owner ? guest : owner;

    protected override bool Plays(Member member) => member == turn && base.Plays(member);

    protected override void Prepare(sGAME_NOT_GAME_HOLE_LOADING hole)
    {
        if (Current != wishedHole
            || CaddieMissions.Draw(row => CaddieWish.Fits(row, Par, hasSkillBox: hole.fieldEventPos > 0)) is not { } drawn) return;
        Wish = new CaddieWish(drawn.Mission, drawn.Rule);
        hole.caddieMissionId = Wish.Id;
        if (Room.IsRanked) hole.caddieMissionRuleId = Wish.Rule;
    }

    /// <summary>
    /// The player who teed off first gets the bonus with the next stroke, because the opponent's drive isn't known earlier.
    /// </summary>
    protected override bool HasDrivenFarther(Member member) => Par > 3 && OpponentOf(member).Hole.Drive is > 0f and var other
        && member.Hole.Drive > other && !member.Hole.Earned.Contains(eSHOT_COMPENSATION.LONGEST_TEE_SHOT);

    protected override void Judge(Member member)
    {
        if (Current != wishedHole) return;
        if (Wish?.Count(member.Hole, OpponentOf(member).Hole, Par, (int)(member.Hole.StruckAt - turnBegan).TotalSeconds) == true)
            TellWishes(member);
    }

    void TellWishes(Member member) =>
        Room.Tell(member, new sGAME_NOT_CADDIE_MISSION_PROGRESS { caddieMissionProgress = member.Hole.WishesDone });

    /// <summary>Only notifies the other player of the turn, because the notice would interrupt the first player's tee shot.</summary>
    protected override void BeginHole()
    {
        Room.Broadcast(new sGAME_NOT_GAME_HOLE_PLAY { firstShotPlayerVexaKey = first.Key, startTime = Room.Now.DBTIMESTAMP() });
        Room.TellOthers(first, BeginTurn(first));
    }

    /// <summary>The turns of an absent player end quickly. A play-off only has one turn, so it leaves enough time to return.</summary>
    TimeSpan TimeAway => IsPlayOff ? TurnTime : AwayTurnTime;

    protected override DateTime TurnStartOf(Member member) => turnBegan;

    protected override TimeSpan TurnTimeOf(Member member) => member.WasLate ? LateTurnTime : TurnTime;

    sGAME_NOT_GAME_NEXT_PLAYER BeginTurn(Member next)
    {
        (turn, turnBegan) = (next, Room.Now);
        TimeSpan time = next.IsAway ? TimeAway : TurnTimeOf(next) + TimeSpan.FromSeconds(TurnGrace.Gauge);
        if (Present.Any()) next.Timer.Set(time, () => RunOutOfTime(next));
        return TurnOf(next);
    }

    sGAME_NOT_GAME_NEXT_PLAYER TurnOf(Member next) =>
        new() { nextShotPlayerVexaKey = next.Key, shotStartTime = turnBegan.DBTIMESTAMP(), isOrderTurn = true, isTurnStart = true };

    protected override void GoOn(Member last)
    {
        turn = null;
        Member other = OpponentOf(last);
        if (IsPlayOff ? other.Hole.Strokes > 0 : IsDecided()) Decide();
        else Room.Broadcast(BeginTurn(other.Hole.IsFinished ? last : other));
    }

    bool IsDecided() => MatchJudgement.IsHoleOver((owner.Hole.IsFinished, owner.Hole.Count), (guest.Hole.IsFinished, guest.Hole.Count));

    void Decide()
    {
        // a hole in one has no next stroke with which the bonus could be paid
        if (Room.Members.FirstOrDefault(member => member.Hole.IsHoled && HasDrivenFarther(member)) is { } unpaid)
        {
            unpaid.Hole.Earned.Add(eSHOT_COMPENSATION.LONGEST_TEE_SHOT);
            unpaid.Hole.Points += StrokePay.PointsFor(eSHOT_COMPENSATION.LONGEST_TEE_SHOT);
        }
        int ahead = IsPlayOff ? guest.Hole.Left.CompareTo(owner.Hole.Left) : guest.Hole.Count.CompareTo(owner.Hole.Count);
        EndHole(member => ResultOf(member, ahead), counts: !IsPlayOff);
        lead += ahead;
        if (ahead != 0) first = ahead > 0 ? owner : guest;
        int left = Regular.Length - 1 - Current;
        if (IsPlayOff || MatchJudgement.IsMatchOver(lead, left)) Finish(PlaceOf);
        else
        {
            if (left == 0) Room.Broadcast(new sGAME_NOT_EXTRA_TIME_HOLE_INFO());
            LoadHole(Current + 1);
        }
    }

    eRESULT ResultOf(Member member, int ahead) =>
        ahead == 0 ? eRESULT.DRAW : ahead > 0 == (member == owner) ? eRESULT.WINNER : eRESULT.LOSE;

    protected override eRESULT PlaceOf(Member member) => member == missing ? eRESULT.NOTPLAY : ResultOf(member, lead);

    protected override Member Next => turn ?? first;

    protected override void TellTurn(long watcher)
    {
        Room.Tell(watcher, new sGAME_NOT_GAME_HOLE_PLAY { firstShotPlayerVexaKey = first.Key, startTime = Room.Now.DBTIMESTAMP() });
        if (turn is { } next) Room.Tell(watcher, TurnOf(next));
    }

    /// <summary>Stops the countdown for the player's return. If it is the player's turn, it starts again at the same ball.</summary>
    protected override void Readmit(Member member)
    {
        Timer.Stop();
        if (OpponentOf(member) is { IsAway: true } other) Miss(other);
        if (!IsPlaying) return;
        if (member.Hole.WishesDone > 0) TellWishes(member);
        bool tees = turn == member && member.Hole.Strokes == 0;
        long first = tees ? member.Key : OpponentOf(member).Key;
        Room.Tell(member, new sGAME_NOT_GAME_HOLE_PLAY { firstShotPlayerVexaKey = first, startTime = Room.Now.DBTIMESTAMP() });
        if (turn is not { } next || next == member && member.Hole.Phase != StrokePhase.Aiming) return;
        sGAME_NOT_GAME_NEXT_PLAYER notice = next == member ? BeginTurn(member) : TurnOf(next);
        if (!tees) Room.Tell(member, notice);
        if (next == member) Room.TellOthers(member, notice);
    }

    /// <summary>
    /// Nobody is left. The player who stayed longer wins a ranked match, unless both left at nearly the same time, as when a network
    /// breaks: then the match pauses until one of them returns.
    /// </summary>
    protected override void Abandon(Member last)
    {
        bool isLate = Room.Now - missedSince > LateReturnThreshold;
        if (isLate && Room.IsRanked) GiveUp(OpponentOf(last));
        else if (isLate) base.Abandon(last);
        else
        {
            if (turn?.Hole.Phase == StrokePhase.Aiming) turn.Timer.Stop();
            Timer.Set(MaxAbsence, () => base.Abandon(last));
        }
    }

    /// <summary>An absent player's turns pass. After too long an absence, the player has given up.</summary>
    protected override void Miss(Member member)
    {
        missedSince = Room.Now;
        Timer.Set(MaxAbsence, () => GiveUp(member));
        if (turn == member && member.Hole.Phase == StrokePhase.Aiming) member.Timer.Set(TimeAway, () => RunOutOfTime(member));
    }

    public override void GiveUp(Member member)
    {
        if (IsOver) return;
        if (Current == 0 && member is { IsLoaded: false, IsAway: false }) missing = member;
        member.HasGivenUp = true;
        Room.Broadcast(new sGAME_NOT_GAME_DROP_OUT { playerVexaKey = member.Key });
        lead = member == owner ? -Regular.Length : Regular.Length;
        if (IsPlaying) EndHole(player => ResultOf(player, lead), counts: !IsPlayOff);
        Finish(PlaceOf);
    }
}
