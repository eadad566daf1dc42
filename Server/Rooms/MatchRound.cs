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

    /// <summary>The time that a returning player has left at least, to load the hole and strike.</summary>
    static readonly TimeSpan MinTimeAfterReturn = TimeSpan.FromSeconds(20);

    /// <summary>How much longer a turn can get for players who return.</summary>
    static readonly TimeSpan MaxTurnDelay = TimeSpan.FromSeconds(30);

    readonly Member owner, guest;
    Member first;
    Member? activePlayer;

    /// <summary>A player who cancelled the search at the very moment when the match was opened. This doesn't count as a defeat.</summary>
    Member? cancelledPlayer;

    /// <summary>How many more holes the owner has won than the guest.</summary>
    int ownerLead;

    /// <summary>The hole on which the caddies can have a wish.</summary>
    readonly int wishHole;

    TurnStart turnStart;
    DateTime missingSince;

    public MatchRound(Room room) : base(room, hasPlayOff: true) =>
        (owner, guest, first, wishHole) = (room.Members[0], room.Members[1], room.Members[0], CaddieMissions.DrawHole(RegularHoles.Length));

    /// <summary>The lower of the two players' grades sets the limits, between friends too.</summary>
    protected override int GetMaxUses(int itemId) =>
        RoomSettings.GetMaxUses(itemId, IsPlayOff ? MatchRules.PlayOffLimits
            : MatchRules.GetLimits((eMATCH_GRADE)Math.Min((byte)owner.Info.grade, (byte)guest.Info.grade)));

    /// <summary>The caddies' wish in this match; null until its hole is reached.</summary>
    public CaddieWish? Wish { get; private set; }

    protected override Member FirstPlayer => first;

    bool IsPlayOff => HoleIndex == RegularHoles.Length;

    Member GetOpponent(Member member) => member == owner ? guest : owner;

    protected override bool CanPlay(Member member) => member == activePlayer && base.CanPlay(member);

    protected override void AdjustHole(sGAME_NOT_GAME_HOLE_LOADING hole)
    {
        if (HoleIndex != wishHole
            || CaddieMissions.Draw(row => CaddieWish.IsPossible(row, Par, hasSkillBox: hole.fieldEventPos > 0)) is not { } wish) return;
        Wish = new CaddieWish(wish.Mission, wish.Rule);
        hole.caddieMissionId = Wish.Id;
        if (Room.IsRanked) hole.caddieMissionRuleId = Wish.Rule;
    }

    /// <summary>
    /// The player who teed off first gets the bonus with the next stroke, because the opponent's drive isn't known earlier.
    /// </summary>
    protected override bool HasDrivenFarther(Member member) => Par > 3 && GetOpponent(member).Hole.DriveLength is > 0f and var other
        && member.Hole.DriveLength > other && !member.Hole.GoodShots.Contains(eSHOT_COMPENSATION.LONGEST_TEE_SHOT);

    protected override void OnStrokeResultKnown(Member member)
    {
        if (HoleIndex != wishHole) return;
        int seconds = (int)(member.Hole.PressedAt - turnStart.Time).TotalSeconds;
        if (Wish?.CountStroke(member.Hole, GetOpponent(member).Hole, Par, seconds) == true) TellWishes(member);
    }

    void TellWishes(Member member) =>
        Room.Tell(member, new sGAME_NOT_CADDIE_MISSION_PROGRESS { caddieMissionProgress = member.Hole.FulfilledWishes });

    /// <summary>Only notifies the other player of the turn, because the notice would interrupt the first player's tee shot.</summary>
    protected override void BeginHole()
    {
        Room.Broadcast(new sGAME_NOT_GAME_HOLE_PLAY { firstShotPlayerVexaKey = first.Key, startTime = Room.Now.DBTIMESTAMP() });
        Room.TellOthers(first, BeginTurn(first));
    }

    /// <summary>
    /// The turns of an absent player end quickly, unless the player has only just left and may be back at any moment. A play-off only has
    /// one turn, so it leaves enough time to return.
    /// </summary>
    bool EndsQuickly(Member next) => next.IsAway && !IsPlayOff && Room.Now - missingSince > LateReturnThreshold;

    protected override DateTime GetTurnStart(Member member) => turnStart.Time;

    /// <summary>An absent player gets a full turn, because a short one would be over before the player can return.</summary>
    protected override TimeSpan GetTurnTime(Member member) => member is { WasLate: true, IsAway: false } ? LateTurnTime : TurnTime;

    sGAME_NOT_GAME_NEXT_PLAYER BeginTurn(Member next)
    {
        (activePlayer, turnStart) = (next, CreateTurnStart());
        if (Present.Any()) LimitTurn(next, EndsQuickly(next) ? AwayTurnTime : GetTurnTimeLeft(next));
        return GetTurn(next);
    }

    TurnStart CreateTurnStart() => new(Room.Now, Latest: Room.Now + MaxTurnDelay);

    void LimitTurn(Member player, TimeSpan time) => player.Timer.Set(time, () => RunOutOfTime(player));

    sGAME_NOT_GAME_NEXT_PLAYER GetTurn(Member next) =>
        new() { nextShotPlayerVexaKey = next.Key, shotStartTime = turnStart.Time.DBTIMESTAMP(), isOrderTurn = true, isTurnStart = true };

    protected override void ContinueAfter(Member last)
    {
        activePlayer = null;
        Member other = GetOpponent(last);
        if (IsPlayOff ? other.Hole.Strokes > 0 : IsDecided()) Decide();
        else Room.Broadcast(BeginTurn(other.Hole.IsFinished ? last : other));
    }

    bool IsDecided() =>
        MatchJudgement.IsHoleOver((owner.Hole.IsFinished, owner.Hole.CountedStrokes), (guest.Hole.IsFinished, guest.Hole.CountedStrokes));

    void Decide()
    {
        // a hole in one has no next stroke with which the bonus could be paid
        if (Room.Members.FirstOrDefault(member => member.Hole.IsHoled && HasDrivenFarther(member)) is { } longestDriver)
        {
            longestDriver.Hole.GoodShots.Add(eSHOT_COMPENSATION.LONGEST_TEE_SHOT);
            longestDriver.Hole.BirdPoints += StrokePay.PointsFor(eSHOT_COMPENSATION.LONGEST_TEE_SHOT);
        }
        int ownerAdvantage = IsPlayOff ? guest.Hole.DistanceToCup.CompareTo(owner.Hole.DistanceToCup)
            : guest.Hole.CountedStrokes.CompareTo(owner.Hole.CountedStrokes);
        EndHole(member => GetResult(member, ownerAdvantage), hasScore: !IsPlayOff);
        ownerLead += ownerAdvantage;
        if (ownerAdvantage != 0) first = ownerAdvantage > 0 ? owner : guest;
        int holesLeft = RegularHoles.Length - 1 - HoleIndex;
        if (IsPlayOff || MatchJudgement.IsMatchOver(ownerLead, holesLeft)) Finish(GetRoundResult);
        else
        {
            if (holesLeft == 0) Room.Broadcast(new sGAME_NOT_EXTRA_TIME_HOLE_INFO());
            LoadHole(HoleIndex + 1);
        }
    }

    eRESULT GetResult(Member member, int ownerAdvantage) =>
        ownerAdvantage == 0 ? eRESULT.DRAW : ownerAdvantage > 0 == (member == owner) ? eRESULT.WINNER : eRESULT.LOSE;

    protected override eRESULT GetRoundResult(Member member) => member == cancelledPlayer ? eRESULT.NOTPLAY : GetResult(member, ownerLead);

    protected override Member ActivePlayer => activePlayer ?? first;

    protected override void TellTurn(long watcher)
    {
        Room.Tell(watcher, new sGAME_NOT_GAME_HOLE_PLAY { firstShotPlayerVexaKey = first.Key, startTime = Room.Now.DBTIMESTAMP() });
        if (activePlayer is { } next) Room.Tell(watcher, GetTurn(next));
    }

    /// <summary>
    /// Stops the countdown for the player's return. If it is the player's turn, it continues at the same ball with the rest of the time.
    /// </summary>
    protected override void OnReturn(Member member)
    {
        Timer.Stop();
        if (GetOpponent(member) is { IsAway: true } other)
        {
            turnStart = CreateTurnStart(); // the match was paused
            ContinueWithout(other);
        }
        if (!IsPlaying) return;
        if (member.Hole.FulfilledWishes > 0) TellWishes(member);
        bool isOwnTurn = activePlayer == member && member.Hole.Phase == StrokePhase.Aiming;
        if (isOwnTurn)
        {
            turnStart = turnStart.DelayTo(Room.Now + MinTimeAfterReturn - TurnTime);
            LimitTurn(member, GetTurnTimeLeft(member));
        }
        bool isTeeShot = activePlayer == member && member.Hole.Strokes == 0;
        long first = isTeeShot ? member.Key : GetOpponent(member).Key;
        Room.Tell(member, new sGAME_NOT_GAME_HOLE_PLAY { firstShotPlayerVexaKey = first, startTime = turnStart.Time.DBTIMESTAMP() });
        if (activePlayer is not { } next || next == member && !isOwnTurn) return;
        if (!isTeeShot) Room.Tell(member, GetTurn(next));
        if (isOwnTurn) Room.TellOthers(member, GetTurn(member));
    }

    /// <summary>
    /// Nobody is left. The player who stayed longer wins a ranked match, unless both left at nearly the same time, as when a network
    /// breaks: then the match pauses until one of them returns.
    /// </summary>
    protected override void OnAllGone(Member last)
    {
        bool isLate = Room.Now - missingSince > LateReturnThreshold;
        if (isLate && Room.IsRanked) GiveUp(GetOpponent(last));
        else if (isLate) base.OnAllGone(last);
        else
        {
            if (activePlayer?.Hole.Phase == StrokePhase.Aiming) activePlayer.Timer.Stop();
            Timer.Set(MaxAbsence, () => base.OnAllGone(last));
        }
    }

    /// <summary>
    /// An absent player can return until the end of the current turn; later turns pass. After too long an absence, the player has given up.
    /// </summary>
    protected override void ContinueWithout(Member member)
    {
        missingSince = Room.Now;
        Timer.Set(MaxAbsence, () => GiveUp(member));
        if (activePlayer == member && member.Hole.Phase == StrokePhase.Aiming)
            LimitTurn(member, GetTurnTimeLeft(member));
    }

    public override void GiveUp(Member member)
    {
        if (IsOver) return;
        if (HoleIndex == 0 && member is { IsLoaded: false, IsAway: false }) cancelledPlayer = member;
        member.HasGivenUp = true;
        Room.Broadcast(new sGAME_NOT_GAME_DROP_OUT { playerVexaKey = member.Key });
        ownerLead = member == owner ? -RegularHoles.Length : RegularHoles.Length;
        if (IsPlaying) EndHole(player => GetResult(player, ownerLead), hasScore: !IsPlayOff);
        Finish(GetRoundResult);
    }
}
