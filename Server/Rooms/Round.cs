using pv;

namespace Plumefrolic.Server;

/// <summary>
/// A round of several players. Their games calculate where a ball comes to rest. The round decides who plays, counts the strokes, and
/// limits how long the others have to wait. Messages that arrive too late or out of turn have no effect.
/// </summary>
abstract partial class Round
{
    protected const int TimePenalty = 2;

    /// <summary>Counted from the moment when the first player is ready to play.</summary>
    static readonly TimeSpan OpeningDelay = TimeSpan.FromSeconds(25);

    static readonly TimeSpan MaxLoadingDuration = TimeSpan.FromSeconds(60);

    /// <summary>
    /// The longest time from the strike until the game reports the flight, and from the end of the flight until the player has seen it.
    /// </summary>
    static readonly TimeSpan ReplyTimeout = TimeSpan.FromSeconds(12);

    /// <summary>No turn runs out sooner than this.</summary>
    static readonly TimeSpan MinTurnDuration = TimeSpan.FromSeconds(5);

    /// <summary>The longest time from a press whose cursor is raised by luck until the stroke.</summary>
    static readonly TimeSpan MaxPressUpgradeDuration = TimeSpan.FromSeconds(5);

    static readonly TimeSpan MaxFlightDuration = TimeSpan.FromSeconds(60), ShortDelay = TimeSpan.FromSeconds(1);

    readonly RoomTimer openingTimer, loadingTimer;
    readonly Stages.Hole[] holes;
    readonly Dictionary<(long Player, int ItemId), int> itemUses = [];
    sGAME_NOT_GAME_HOLE_LOADING holeNotice = new();

    bool isLoading, isOpen;

    protected Round(Room room, bool hasPlayOff)
    {
        (Room, openingTimer, loadingTimer, Timer) = (room, room.CreateTimer(), room.CreateTimer(), room.CreateTimer());
        RegularHoles = Stages.DrawHoles(room.Settings.stageId, room.Settings.playHoleCnt);
        holes = hasPlayOff ? [.. RegularHoles, Stages.DrawPlayOff(RegularHoles)] : RegularHoles;
    }

    protected Room Room { get; }

    protected RoomTimer Timer { get; }

    protected Stages.Hole[] RegularHoles { get; }

    protected int HoleIndex { get; private set; }

    protected int Par => holes[HoleIndex].Par;

    /// <summary>Whether the result has been reported, and nobody plays any more.</summary>
    public bool IsOver { get; private set; }

    /// <summary>The members who aren't absent.</summary>
    protected IEnumerable<Member> Present => Room.Members.Where(static member => !member.IsAway);

    /// <summary>Whether a member plays the hole, or may still return to it.</summary>
    protected virtual bool TakesPart(Member member) => !member.HasGivenUp;

    /// <summary>Whether there are no opponents, or none any more.</summary>
    protected bool IsSolo => Room.Members.Count(TakesPart) < 2;

    public void Start()
    {
        foreach (Member member in Room.Members)
        {
            (member.TotalStrokes, member.ShapedStrokes, member.Skill, member.Form, member.HasGivenUp, member.HasSlowConnection) =
                (0, 0, new FIELD_SKILL_INFO(), new Form(), false, false);
            member.HoleResults.Clear();
            member.PlayedHoles.Clear();
        }
        foreach (Member member in Room.Members) Room.Broadcast(new sGAME_NOT_ROOM_UPDATE { joinInfo = member.Info });
        var start = new sGAME_NOT_ROOM_START { stageId = Room.Settings.stageId, playHoleCnt = (byte)RegularHoles.Length };
        for (int i = 0; i < holes.Length; i++) start.courseHoleIds[i] = holes[i].Id;
        Room.Broadcast(start);
        TellRules(Room.Broadcast);
        TellItems(Room.Broadcast);
        LoadHole(0);
    }

    /// <summary>Tells the special rules and what clan members do for each other. A game must know both before it loads the hole.</summary>
    /// <param name="shapedStrokes">The number of shaped strokes that the receiving player has played in this round.</param>
    public void TellRules(Action<AsyncSocketClass> tell, int shapedStrokes = 0)
    {
        if (Room.Settings.GetSpecialRules(shapedStrokes) is { Count: > 0 } rules)
            tell(new sGAME_ANS_ROOM_SPECIAL_INFO { ack = (byte)eACK_CODE.ACK_OK, userSpecialRuleInfos = rules });
        if (Room.Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB
            && Abilities.SharedBy(Room.Members.SelectMany(static member => member.Info.deckInfos)) is { Count: > 0 } shared)
            tell(new sGAME_ANS_ROOM_COMMON_ABT_INFO { ack = (byte)eACK_CODE.ACK_OK, abtIDs = shared });
    }

    /// <summary>Shows everybody which items the others can use.</summary>
    void TellItems(Action<AsyncSocketClass> tell)
    {
        if (!Room.Settings.possibleUseSpendItem) return;
        var notice = new sGAME_NOT_ROOM_JOINER_SPEND_ITEMS();
        for (int index = 0; index <= Room.Members.Max(static member => member.Info.playerIndex); index++)
            notice.spendInfos.Add(Room.Members.FirstOrDefault(member => member.Info.playerIndex == index)?.Items ?? []);
        tell(notice);
    }

    /// <summary>How many of their own items of a kind a player can use up.</summary>
    protected virtual int GetMaxUses(int itemId) => int.MaxValue;

    /// <summary>Uses an item for the current stroke.</summary>
    /// <returns>Whether the item is free. Null if the stroke for which it was meant is over: then it isn't used.</returns>
    /// <exception cref="Refusal">The player has already used as many as the round allows.</exception>
    public bool? Use(long player, int itemId)
    {
        if (Room.Find(player) is not { } member || !CanPlay(member)) return null;
        int previousUses = itemUses.GetValueOrDefault((player, itemId)),
            freeUses = Room.Settings.CountFreeUses(itemId, member.Info.deckInfos);
        if (previousUses - freeUses >= GetMaxUses(itemId)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_ITEMCOUNT);
        itemUses[(player, itemId)] = previousUses + 1;
        return previousUses < freeUses;
    }

    protected abstract Member FirstPlayer { get; }

    protected void LoadHole(int index)
    {
        (HoleIndex, isLoading) = (index, true);
        foreach (Member member in Room.Members)
        {
            (member.Hole, member.Strokes, member.Form, member.IsLoaded, member.WasLate) =
                (new HolePlay(), 0, member.Form with { SavedSeconds = 0, SpareSeconds = 0 }, false, false);
            Room.SetShortTimeout(member, isShort: false); // a game doesn't respond while it loads
        }
        sGAME_NOT_GAME_HOLE_LOADING hole = Room.Settings.DrawHole(holes[index]);
        (hole.holeArrayIndex, hole.firstShotUserVexaKey) = ((byte)index, FirstPlayer.Key);
        if (Room.HasBoxes) hole.fieldItemPos = eFIELD_ITEM_POS.MAX; // each game chooses the place of its player's box
        AdjustHole(hole);
        holeNotice = hole;
        Room.Broadcast(hole);
        LimitLoading();
    }

    /// <summary>Limits the loading time, but only when others are waiting.</summary>
    void LimitLoading() => loadingTimer.Set(MaxLoadingDuration, () =>
    {
        if (!Present.Any(static member => member.IsLoaded)) LimitLoading();
        else foreach (Member member in Present.Where(static member => !member.IsLoaded).ToList())
        {
            OnDisconnected(member);
            Room.Disconnect(member); // a computer that was only asleep returns by logging in
        }
    });

    /// <summary>Lets a kind of round change a hole before it is announced.</summary>
    protected virtual void AdjustHole(sGAME_NOT_GAME_HOLE_LOADING hole) { }

    static sGAME_NOT_GAME_LOADING Loading(Member member, sbyte percent) => new() { userVexaKey = member.Key, percent = percent };

    public void ReportLoading(Member member, sbyte percent) => Room.Broadcast(Loading(member, percent));

    /// <summary>
    /// A game has loaded the hole. The hole opens when all games have, but doesn't wait for ever for the slowest, which can join later.
    /// </summary>
    public void OnLoaded(Member member)
    {
        if (isLoading && !Present.Any(static other => other.IsLoaded)) openingTimer.Set(OpeningDelay, OpenHole);
        if (isOpen && !member.IsLoaded) Room.TellOthers(member, Loading(member, percent: 100));
        member.IsLoaded = true;
        Room.SetShortTimeout(member, isShort: true);
        OpenIfLoaded();
    }

    void OpenIfLoaded()
    {
        if (isLoading && !IsOver && Present.Any() && Present.All(static member => member.IsLoaded)) OpenHole();
    }

    void OpenHole()
    {
        openingTimer.Stop();
        (isLoading, isOpen) = (false, true);
        // shows the others who is still loading
        foreach (Member slow in Present.Where(static member => !member.IsLoaded)) Room.TellOthers(slow, Loading(slow, percent: 0));
        BeginHole();
    }

    protected abstract void BeginHole();

    protected bool IsPlaying => isOpen && !IsOver;

    /// <summary>Whether the last hole is over, and its result is being shown.</summary>
    protected bool IsPlayedOut => !isLoading && !isOpen && HoleIndex + 1 >= RegularHoles.Length;

    /// <summary>Whether a member has finished the last hole, so that only the others still have something to play.</summary>
    public bool IsPlayedOutBy(Member member) => HoleIndex + 1 >= RegularHoles.Length && member.Hole.IsFinished;

    /// <summary>The holes that a player has finished, including the current one.</summary>
    public (Stages.Hole Hole, HolePlay Play)[] GetFinishedHoles(Member member) =>
        member.PlayedHoles.Count <= HoleIndex && member.Hole.IsFinished ? [.. member.PlayedHoles, (holes[HoleIndex], member.Hole)]
        : [.. member.PlayedHoles];

    /// <summary>Whether the player may do anything with the ball now.</summary>
    protected virtual bool CanPlay(Member member) => IsPlaying && !member.Hole.IsFinished;

    public void Aim(Member member, byte[] move)
    {
        if (!CanPlay(member)) return;
        if ((PLAYERACTION)move[0] == PLAYERACTION.CRUSH) member.Hole.PressReportedAt = Room.Now;
        if (!member.MoveLimiter.TryCount()) return;
        var notice = new sGAME_NOT_GAME_CONTROL_PLAY { controlPlayer = member.Key, gameControlPlayData = move };
        member.Hole.AimingNotices.RemoveAll(other => other.gameControlPlayData[0] == move[0]); // the last one of the same kind
        member.Hole.AimingNotices.Add(notice);
        Room.Broadcast(notice);
    }

    public void Strike(Member member, SHOT_INFO1 shot)
    {
        if (!CanPlay(member) || member.Hole.Phase != StrokePhase.Aiming || !shot.IsValid()) return;
        (member.Hole.Phase, member.Hole.PressedAt) =
            (StrokePhase.Struck, Room.Now - member.Hole.PressReportedAt < MaxPressUpgradeDuration ? member.Hole.PressReportedAt : Room.Now);
        (member.Hole.StateBeforeStroke, member.FormBefore) = (member.Hole.State, member.Form);
        member.Form =
            member.Form.AddStroke(shot,
                (int)Math.Max((GetTurnTime(member) - (member.Hole.PressedAt - GetTurnStart(member))).TotalSeconds, 0));
        if ((int)shot.skill2 == member.Skill.id) member.Skill = new FIELD_SKILL_INFO();
        if (shot.skill is not (SKILL.NONE or SKILL.COUNT)) member.ShapedStrokes++;
        TellStroke(member, new sGAME_NOT_GAME_SHOT1 { shotPlayerVexaKey = member.Key, shotInfo = shot, ballIndex = member.Hole.Ball });
        member.Timer.Set(ReplyTimeout, () => RunOutOfTime(member));
    }

    public void Land(Member member, SHOT_INFO_EX shot)
    {
        HolePlay play = member.Hole;
        if (!CanPlay(member) || play.Phase != StrokePhase.Struck || !shot.IsValid()) return;
        int savedSeconds = GetSavedSeconds(member);
        (play.Phase, member.WasLate) = (StrokePhase.Flying, false);
        play.Shots.Add(shot);
        play.Strokes++;
        member.Strokes++;
        var endTerrain = (eTERRAIN_TYPE)shot.endAreaType;
        play.HoledBy = endTerrain == eTERRAIN_TYPE.HOLE ? member.Key : 0;
        if (play.Strokes == 1 && !IsLost(endTerrain)) play.DriveLength = shot.distance;
        play.Tally.AddStroke(shot, play.Strokes, Par);
        play.DistanceToCup = play.IsHoled ? 0f : IsLost(endTerrain) ? float.PositiveInfinity : shot.remainDistance;
        member.Form = member.Form.AddResult(shot, savedSeconds);
        var notice = new sGAME_NOT_GAME_SHOT2
        {
            shotPlayerVexaKey = member.Key, shotInfo = shot, shotCnt = (byte)Math.Min(member.Strokes, byte.MaxValue),
            ballIndex = play.Ball, ballShotCount = (byte)Math.Min(play.Strokes, byte.MaxValue), remainTime = savedSeconds,
        };
        StrokePay.AddBirdPoints(notice, HoleIndex < RegularHoles.Length ? Par : null, GetBonusContext(member, endTerrain));
        foreach (SHOT_BIRDPOINT earned in notice.birdPoints) earned.point = MathF.Round(earned.point * Room.BirdPointFactor);
        play.BirdPoints += notice.birdPoints.Sum(static earned => earned.point);
        play.GoodShots.AddRange(notice.birdPoints.Take(notice.birdPointCnt).Select(static earned => earned.type));
        TellStroke(member, notice);
        OnStrokeResultKnown(member);
        if (play is { IsHoled: true, Strokes: 1 }) Room.AnnounceHoleInOne(member);
        play.HasFoundSkill = false;
        var flight = TimeSpan.FromMilliseconds(Math.Clamp(shot.lshotbeziertime[^1], 0, MaxFlightDuration.TotalMilliseconds));
        play.StopsAt = Room.Now + flight;
        member.Timer.Set(flight + ReplyTimeout, () => OnBallAtRest(member));
    }

    /// <summary>Some rules allow playing a ball from out of bounds, but never from the water.</summary>
    bool IsLost(eTERRAIN_TYPE endTerrain) =>
        endTerrain is eTERRAIN_TYPE.WATERHAZARD or eTERRAIN_TYPE.WATERHAZARD_OB or >= eTERRAIN_TYPE.UNKNOWN
        || endTerrain >= eTERRAIN_TYPE.FAIRWAY_OB && !Room.Settings.GetSpecialRules()
            .Exists(static rule => rule.category == eSPECIAL_RULE_CATEGORY.FIELD_OB_KEEP);

    StrokeBonuses.Context GetBonusContext(Member member, eTERRAIN_TYPE endTerrain)
    {
        bool isOnGreen = endTerrain is eTERRAIN_TYPE.GREEN or eTERRAIN_TYPE.HOLE;
        bool isFirstOnGreen = isOnGreen && !IsSolo && !Room.Members.Any(static other => other.Hole.HasReachedGreen);
        member.Hole.HasReachedGreen |= isOnGreen;
        return new(member.Hole.HasFoundSkill, HasDrivenFarther(member), isFirstOnGreen);
    }

    /// <summary>
    /// Whether a player's tee shot was longer than the opponent's and hasn't been paid yet. Only used where two players compare them.
    /// </summary>
    protected virtual bool HasDrivenFarther(Member member) => false;

    void TellStroke(Member member, AsyncSocketClass notice)
    {
        member.Hole.StrokeNotices.Add(notice);
        Room.Broadcast(notice);
    }

    /// <summary>Called when it is known where a ball will come to rest.</summary>
    protected virtual void OnStrokeResultKnown(Member member) { }

    /// <summary>The ball has picked up a skill on its way.</summary>
    public void CollectSkill(Member member, SKILL skill)
    {
        if (!CanPlay(member) || !Enum.IsDefined(skill)) return;
        member.Hole.HasFoundSkill = true;
        member.Skill = new FIELD_SKILL_INFO { id = (int)skill, gaindHoleIdx = (byte)HoleIndex };
        Room.Broadcast(new sGAME_NOT_FIELD_EVENT_GET { uniqueId = member.Key, skillId = (int)skill });
    }

    /// <summary>The ball has picked up a box: each player can have one on a hole.</summary>
    public void CollectBox(Member member)
    {
        if (CanPlay(member)) member.Hole.HasFoundBox = Room.HasBoxes;
    }

    /// <summary>The length of a player's turn. Where the whole hole is one turn, no time can be saved.</summary>
    protected virtual TimeSpan GetTurnTime(Member member) => default;

    /// <summary>The seconds of the turn that the player didn't need, in rounds where they count.</summary>
    protected virtual int GetSavedSeconds(Member member) => 0;

    /// <summary>The player has seen the ball come to rest.</summary>
    public void OnBallAtRest(Member member)
    {
        if (!CanPlay(member) || member.Hole.Phase != StrokePhase.Flying) return;
        EndStroke(member);
    }

    /// <summary>
    /// A game reports that its player's time is up. On a slow connection, this may arrive after the turn has passed, and must not affect
    /// the next one.
    /// </summary>
    public void OnTimeOver(Member member)
    {
        if (CanPlay(member) && Room.Now - GetTurnStart(member) >= MinTurnDuration) RunOutOfTime(member);
    }

    /// <summary>When the player's turn began. Not needed where the whole hole is one turn.</summary>
    protected virtual DateTime GetTurnStart(Member member) => default;

    /// <summary>How long a turn can still last. A player who has lost the connection can return until then.</summary>
    protected TimeSpan GetTurnTimeLeft(Member member)
    {
        TimeSpan max = GetTurnTime(member) + TimeSpan.FromSeconds(member.IsAway ? TurnGrace.AbsenceSeconds : TurnGrace.GaugeSeconds),
            left = GetTurnStart(member) + max - Room.Now;
        return left > max ? max : left > ShortDelay ? left : ShortDelay;
    }

    protected void RunOutOfTime(Member member)
    {
        if (!CanPlay(member) || member.Hole.Phase == StrokePhase.Flying) return;
        member.Hole.Strokes += TimePenalty;
        (member.Strokes, member.Form, member.WasLate) = (member.Strokes + TimePenalty, member.Form.AddMissedTurn(), true);
        Room.Broadcast(new sGAME_NOT_GAME_SHOT_TIMEOVER { timeOverPlayerVexaKey = member.Key, ballIndex = member.Hole.Ball });
        EndStroke(member);
    }

    /// <summary>Nobody plays more than twice the par of a hole.</summary>
    void EndStroke(Member member)
    {
        HolePlay play = member.Hole;
        member.Timer.Stop();
        play.Phase = StrokePhase.Aiming;
        play.StrokeNotices.Clear();
        play.ItemNotices.Clear();
        play.AimingNotices.Clear();
        play.IsFinished = play.IsHoled;
        if (!play.IsHoled && play.Strokes >= 2 * Par)
        {
            EndAtDoublePar(member);
            ScoreDoublePar(member); // the penalty for a missed turn may have exceeded the limit
        }
        ContinueAfter(member);
    }

    protected void EndAtDoublePar(Member member)
    {
        member.Timer.Stop();
        member.Hole.IsFinished = true;
        Room.Broadcast(new sGAME_NOT_GAME_DOUBLEPAR { doubleParUserVexaKey = member.Key });
    }

    /// <summary>
    /// Gives the ball of a player who is absent or doesn't play the most strokes that a hole can take, unless it is on its way into the
    /// cup.
    /// </summary>
    protected void ScoreDoublePar(Member member)
    {
        member.Hole.IsFinished = true;
        if (!member.Hole.IsHoled) member.Hole.Strokes = 2 * Par;
        member.Timer.Stop();
    }

    /// <summary>Called when a stroke or a turn has ended.</summary>
    protected abstract void ContinueAfter(Member last);

    /// <summary>The member who brought the ball that the given member is playing.</summary>
    protected virtual Member GetBallOwner(Member member) => member;

    protected void EndHole(Func<Member, eRESULT> result, bool hasScore = true)
    {
        isLoading = isOpen = false;
        var notice = new sGAME_NOT_GAME_HOLE_RESULT { count = (byte)Room.Members.Count };
        for (int i = 0; i < Room.Members.Count; i++)
        {
            Member member = Room.Members[i];
            member.Timer.Stop();
            notice.data[i].playerVexaKey = member.Key;
            notice.data[i].holeResult = result(member);
            notice.data[i].shot = (byte)Math.Min(hasScore ? member.Hole.CountedStrokes : member.Hole.Strokes, byte.MaxValue);
            notice.data[i].score = (sbyte)(hasScore ? Math.Min(member.Hole.CountedStrokes - Par, sbyte.MaxValue) : 0);
            (notice.data[i].ballIndex, notice.data[i].remainTime, notice.data[i].birdPoint) =
                (member.Hole.Ball, member.Form.SavedSeconds, member.Hole.BirdPoints);
            GetBallOwner(member).HoleResults.Add(new GAMEHISTORY_INFO._DATA
            {
                holeIDX = (byte)HoleIndex, holeResult = (byte)notice.data[i].holeResult, score = notice.data[i].score,
                shot = notice.data[i].shot,
                birdPoint = member.Hole.BirdPoints,
            });
            if (!member.Hole.IsHoled)
            {
                Member owner = GetBallOwner(member);
                owner.Form = owner.Form with { MissedHoles = owner.Form.MissedHoles | 1 << HoleIndex };
            }
            member.PlayedHoles.Add((holes[HoleIndex], member.Hole));
            if (hasScore) member.TotalStrokes += member.Hole.CountedStrokes;
            member.TotalSavedSeconds += member.Form.SavedSeconds;
        }
        Room.Broadcast(notice);
    }

    /// <summary>Ends the round, and tells all players their results.</summary>
    protected void Finish(Func<Member, eRESULT> result)
    {
        foreach (Member member in Present) Room.Tell(member, ResultFor(member, result(member), member.AceBoxes));
        EndRound(result);
    }

    sGAME_NOT_GAME_RESULT ResultFor(Member member, eRESULT result, List<List<ITEM_INFO>> aceRewards)
    {
        var notice = new sGAME_NOT_GAME_RESULT
        {
            gameResult = result, playHoleCnt = (byte)RegularHoles.Length, holeInOneRewards = aceRewards
        };
        foreach ((HOLE_SCORE_INFO hole, GAMEHISTORY_INFO._DATA played) in notice.holeScores.Zip(member.HoleResults))
            hole.score = played.score;
        return notice;
    }

    /// <summary>
    /// Ends the round for everybody who is still there. Watchers get a result too, otherwise they would wait for the next stroke.
    /// </summary>
    protected void EndRound(Func<Member, eRESULT> result)
    {
        foreach (long watcher in Room.Watchers.Keys)
        {
            Member watched = Room.Find(Room.Watchers[watcher]) ?? Room.Members[0];
            Room.Tell(watcher, ResultFor(watched, result(watched), aceRewards: []));
        }
        Stop();
        IsOver = true;
        Room.FinishRound(
            [.. Room.Members.Select(
                member => new RoundResult(member.Key, member.Info.deckInfos[0].charType, result(member), member.HasGivenUp))]);
    }

    /// <summary>A player's game has disconnected. The others don't wait for it.</summary>
    public void OnDisconnected(Member member)
    {
        if (member.IsAway || IsOver) return;
        Room.TellOthers(member, new sGAME_NOT_PLAYER_CLOSE { closingUserVexaKey = member.Key });
        member.IsAway = member.Info.aiPlayer = true;
        member.HasSlowConnection = false; // the next connection may be faster
        member.Hole.AimingNotices.Clear(); // the player will aim again
        if (Present.Any()) ContinueWithout(member);
        else OnAllGone(member);
        if (IsOver) return;
        EndLostStroke(member);
        OpenIfLoaded();
    }

    /// <summary>Ends the stroke of a player whose game has disconnected, so that the player can continue after returning.</summary>
    void EndLostStroke(Member member)
    {
        TimeSpan flightTimeLeft = member.Hole.StopsAt - Room.Now;
        if (member.Hole.Phase == StrokePhase.Struck) member.Timer.Set(ShortDelay, () => RunOutOfTime(member));
        else if (member.Hole.Phase == StrokePhase.Flying)
            member.Timer.Set(flightTimeLeft > TimeSpan.Zero ? flightTimeLeft + ShortDelay : ShortDelay, () => OnBallAtRest(member));
    }

    /// <summary>A player's result in the whole round.</summary>
    protected abstract eRESULT GetRoundResult(Member member);

    /// <summary>An unfinished round doesn't count, but one with all holes played does.</summary>
    protected Func<Member, eRESULT> ResultIfAllLeave => IsPlayedOut ? GetRoundResult : static _ => eRESULT.NOTPLAY;

    /// <summary>Called when all players have left.</summary>
    protected virtual void OnAllGone(Member last) => Finish(ResultIfAllLeave);

    protected abstract void ContinueWithout(Member member);

    public virtual void GiveUp(Member member) => OnDisconnected(member);

    public virtual void Stop()
    {
        foreach (RoomTimer timer in (RoomTimer[])[openingTimer, loadingTimer, Timer, .. Room.Members.Select(static member => member.Timer)])
            timer.Stop();
    }
}
