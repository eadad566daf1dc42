namespace Plumefrolic.Server;

/// <summary>Two play hole by hole, in turns from the tee on. If they are level at the end, one stroke on a short hole decides.</summary>
sealed class MatchRound : Round
{
    static readonly TimeSpan TurnTime = MatchRules.TurnTime, LateTurnTime = MatchRules.LateTurnTime;

    static readonly TimeSpan AwayTurnTime = TimeSpan.FromSeconds(2), LongestAbsence = TimeSpan.FromMinutes(2),
        AtOnce = TimeSpan.FromSeconds(15);

    readonly Member owner, guest;
    Member first;
    Member? turn;

    /// <summary>Somebody who has stopped looking in the very moment in which the match was opened. He has lost nothing.</summary>
    Member? missing;

    /// <summary>Holes that the owner has won more than the guest.</summary>
    int lead;

    /// <summary>The hole on which the caddies may have a wish.</summary>
    readonly int wishedHole;

    DateTime turnBegan, missedSince;

    public MatchRound(Room room) : base(room, hasPlayOff: true) =>
        (owner, guest, first, wishedHole) = (room.Members[0], room.Members[1], room.Members[0], CaddieMissions.DrawHole(Regular.Length));

    /// <summary>Of two grades the lower one counts, between friends too.</summary>
    protected override int MostOf(int thing) =>
        RoomSettings.MostOf(thing, IsPlayOff ? MatchRules.PlayOffLimits
            : MatchRules.LimitsOf((eMATCH_GRADE)Math.Min((byte)owner.Info.grade, (byte)guest.Info.grade)));

    /// <summary>What the caddies wish for in this match, once it has come to that hole.</summary>
    public CaddieWish? Wish { get; private set; }

    protected override Member First => first;

    bool IsPlayOff => Current == Regular.Length;

    Member OtherThan(Member member) => member == owner ? guest : owner;

    protected override bool Plays(Member member) => member == turn && base.Plays(member);

    protected override void Prepare(sGAME_NOT_GAME_HOLE_LOADING hole)
    {
        if (Current != wishedHole
            || CaddieMissions.Draw(row => CaddieWish.Fits(row, Par, hasSkillBox: hole.fieldEventPos > 0)) is not { } drawn) return;
        Wish = new CaddieWish(drawn.Mission, drawn.Rule);
        hole.caddieMissionId = Wish.Id;
        if (Room.IsRanked) hole.caddieMissionRuleId = Wish.Rule;
    }

    /// <summary>The player who was first on the tee learns it with the next stroke.</summary>
    protected override bool HasDrivenFarther(Member member) => Par > 3 && OtherThan(member).Hole.Drive is > 0f and var other
        && member.Hole.Drive > other && !member.Hole.Earned.Contains(eSHOT_COMPENSATION.LONGEST_TEE_SHOT);

    protected override void Judge(Member member)
    {
        if (Current != wishedHole) return;
        if (Wish?.Count(member.Hole, OtherThan(member).Hole, Par, (int)(member.Hole.StruckAt - turnBegan).TotalSeconds) == true)
            TellWishes(member);
    }

    void TellWishes(Member member) =>
        Room.Tell(member, new sGAME_NOT_CADDIE_MISSION_PROGRESS { caddieMissionProgress = member.Hole.WishesDone });

    /// <summary>The first player himself gets no turn: it would cut his tee shot short.</summary>
    protected override void BeginHole()
    {
        Room.TellAll(new sGAME_NOT_GAME_HOLE_PLAY { firstShotPlayerVexaKey = first.Key, startTime = Room.Now.DBTIMESTAMP() });
        Room.TellOthers(first, BeginTurn(first));
    }

    /// <summary>Turns of a player who is away pass. A play-off has only one, and the player may be back in time for it.</summary>
    TimeSpan TimeAway => IsPlayOff ? TurnTime : AwayTurnTime;

    protected override DateTime BeganTurn(Member member) => turnBegan;

    protected override TimeSpan TimeOf(Member member) => member.WasLate ? LateTurnTime : TurnTime;

    sGAME_NOT_GAME_NEXT_PLAYER BeginTurn(Member next)
    {
        (turn, turnBegan) = (next, Room.Now);
        TimeSpan time = next.IsAway ? TimeAway : TimeOf(next) + TimeSpan.FromSeconds(TurnGrace.Gauge);
        if (Present.Any()) next.Clock.Set(time, () => RunOutOfTime(next));
        return TurnOf(next);
    }

    sGAME_NOT_GAME_NEXT_PLAYER TurnOf(Member next) =>
        new() { nextShotPlayerVexaKey = next.Key, shotStartTime = turnBegan.DBTIMESTAMP(), isOrderTurn = true, isTurnStart = true };

    protected override void GoOn(Member last)
    {
        turn = null;
        Member other = OtherThan(last);
        if (IsPlayOff ? other.Hole.Strokes > 0 : IsDecided()) Decide();
        else Room.TellAll(BeginTurn(other.Hole.IsThrough ? last : other));
    }

    bool IsDecided() => MatchJudgement.IsHoleOver((owner.Hole.IsThrough, owner.Hole.Count), (guest.Hole.IsThrough, guest.Hole.Count));

    void Decide()
    {
        // an ace has no next stroke that could tell of it
        if (Room.Members.FirstOrDefault(member => member.Hole.IsIn && HasDrivenFarther(member)) is { } unpaid)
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
            if (left == 0) Room.TellAll(new sGAME_NOT_EXTRA_TIME_HOLE_INFO());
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

    /// <summary>Nobody waits any more for him to give up. He goes on at his ball, if it is his turn.</summary>
    protected override void TakeBack(Member member)
    {
        Clock.Stop();
        if (OtherThan(member) is { IsAway: true } other) Miss(other);
        if (!IsPlaying) return;
        if (member.Hole.WishesDone > 0) TellWishes(member);
        bool tees = turn == member && member.Hole.Strokes == 0;
        long first = tees ? member.Key : OtherThan(member).Key;
        Room.Tell(member, new sGAME_NOT_GAME_HOLE_PLAY { firstShotPlayerVexaKey = first, startTime = Room.Now.DBTIMESTAMP() });
        if (turn is not { } next || next == member && member.Hole.Phase != StrokePhase.Aiming) return;
        sGAME_NOT_GAME_NEXT_PLAYER notice = next == member ? BeginTurn(member) : TurnOf(next);
        if (!tees) Room.Tell(member, notice);
        if (next == member) Room.TellOthers(member, notice);
    }

    /// <summary>
    /// A player who was left alone and didn't wait has won, unless both went at once, as when a network breaks: then the match stands still
    /// until one of them finds back.
    /// </summary>
    protected override void Abandon(Member last)
    {
        bool isLate = Room.Now - missedSince > AtOnce;
        if (isLate && Room.IsRanked) GiveUp(OtherThan(last));
        else if (isLate) base.Abandon(last);
        else
        {
            if (turn?.Hole.Phase == StrokePhase.Aiming) turn.Clock.Stop();
            Clock.Set(LongestAbsence, () => base.Abandon(last));
        }
    }

    /// <summary>His turns pass until he has been away too long.</summary>
    protected override void Miss(Member member)
    {
        missedSince = Room.Now;
        Clock.Set(LongestAbsence, () => GiveUp(member));
        if (turn == member && member.Hole.Phase == StrokePhase.Aiming) member.Clock.Set(TimeAway, () => RunOutOfTime(member));
    }

    public override void GiveUp(Member member)
    {
        if (IsOver) return;
        if (Current == 0 && member is { IsLoaded: false, IsAway: false }) missing = member;
        member.HasGivenUp = true;
        Room.TellAll(new sGAME_NOT_GAME_DROP_OUT { playerVexaKey = member.Key });
        lead = member == owner ? -Regular.Length : Regular.Length;
        if (IsPlaying) EndHole(player => ResultOf(player, lead), counts: !IsPlayOff);
        Finish(PlaceOf);
    }
}
