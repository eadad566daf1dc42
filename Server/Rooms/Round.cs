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
    static readonly TimeSpan MaxLiftDuration = TimeSpan.FromSeconds(5);

    static readonly TimeSpan MaxFlightDuration = TimeSpan.FromSeconds(60), Moment = TimeSpan.FromSeconds(1);

    readonly RoomTimer opening, loading;
    readonly Stages.Hole[] holes;
    readonly Dictionary<(long Player, int Thing), int> uses = [];
    sGAME_NOT_GAME_HOLE_LOADING announced = new();

    bool isLoading, isOpen;

    protected Round(Room room, bool hasPlayOff)
    {
        (Room, opening, loading, Timer) = (room, room.CreateTimer(), room.CreateTimer(), room.CreateTimer());
        Regular = Stages.Draw(room.Settings.stageId, room.Settings.playHoleCnt);
        holes = hasPlayOff ? [.. Regular, Stages.DrawPlayOff(Regular)] : Regular;
    }

    protected Room Room { get; }

    protected RoomTimer Timer { get; }

    protected Stages.Hole[] Regular { get; }

    protected int Current { get; private set; }

    protected int Par => holes[Current].Par;

    /// <summary>Whether the result has been reported, and nobody plays any more.</summary>
    public bool IsOver { get; private set; }

    /// <summary>The members who aren't absent.</summary>
    protected IEnumerable<Member> Present => Room.Members.Where(static member => !member.IsAway);

    /// <summary>Whether a member plays the hole, or may still return to it.</summary>
    protected virtual bool TakesPart(Member member) => !member.HasGivenUp;

    /// <summary>Whether there are no opponents, or none any more.</summary>
    protected bool IsSolo => Room.Members.Count(TakesPart) < 2;

    public void Begin()
    {
        foreach (Member member in Room.Members)
        {
            (member.Total, member.Shaped, member.Skill, member.Form, member.HasGivenUp, member.HasSlowConnection) =
                (0, 0, new FIELD_SKILL_INFO(), new Form(), false, false);
            member.Finished.Clear();
            member.Played.Clear();
        }
        foreach (Member member in Room.Members) Room.Broadcast(new sGAME_NOT_ROOM_UPDATE { joinInfo = member.Info });
        var start = new sGAME_NOT_ROOM_START { stageId = Room.Settings.stageId, playHoleCnt = (byte)Regular.Length };
        for (int i = 0; i < holes.Length; i++) start.courseHoleIds[i] = holes[i].Id;
        Room.Broadcast(start);
        TellRules(Room.Broadcast);
        TellThings(Room.Broadcast);
        LoadHole(0);
    }

    /// <summary>Tells the special rules and what clan members do for each other. A game must know both before it loads the hole.</summary>
    /// <param name="shaped">The number of shaped strokes that the receiving player has played in this round.</param>
    public void TellRules(Action<AsyncSocketClass> tell, int shaped = 0)
    {
        if (Room.Settings.SpecialRules(shaped) is { Count: > 0 } rules)
            tell(new sGAME_ANS_ROOM_SPECIAL_INFO { ack = (byte)eACK_CODE.ACK_OK, userSpecialRuleInfos = rules });
        if (Room.Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB
            && Abilities.SharedBy(Room.Members.SelectMany(static member => member.Info.deckInfos)) is { Count: > 0 } shared)
            tell(new sGAME_ANS_ROOM_COMMON_ABT_INFO { ack = (byte)eACK_CODE.ACK_OK, abtIDs = shared });
    }

    /// <summary>Shows everybody which items the others can use.</summary>
    void TellThings(Action<AsyncSocketClass> tell)
    {
        if (!Room.Settings.possibleUseSpendItem) return;
        var notice = new sGAME_NOT_ROOM_JOINER_SPEND_ITEMS();
        for (int index = 0; index <= Room.Members.Max(static member => member.Info.playerIndex); index++)
            notice.spendInfos.Add(Room.Members.FirstOrDefault(member => member.Info.playerIndex == index)?.Things ?? []);
        tell(notice);
    }

    /// <summary>How many of their own items of a kind a player can use up.</summary>
    protected virtual int MaxUsesOf(int thing) => int.MaxValue;

    /// <summary>Uses an item for the current stroke.</summary>
    /// <returns>Whether the item is free. Null if the stroke for which it was meant is over: then it isn't used.</returns>
    /// <exception cref="Refusal">The player has already used as many as the round allows.</exception>
    public bool? Use(long player, int thing)
    {
        if (Room.Find(player) is not { } member || !Plays(member)) return null;
        int before = uses.GetValueOrDefault((player, thing)), free = Room.Settings.FreeUses(thing, member.Info.deckInfos);
        if (before - free >= MaxUsesOf(thing)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_ITEMCOUNT);
        uses[(player, thing)] = before + 1;
        return before < free;
    }

    protected abstract Member First { get; }

    protected void LoadHole(int index)
    {
        (Current, isLoading) = (index, true);
        foreach (Member member in Room.Members)
        {
            (member.Hole, member.Strokes, member.Form, member.IsLoaded, member.WasLate) =
                (new HolePlay(), 0, member.Form with { Saved = 0, Spare = 0 }, false, false);
            Room.SetShortTimeout(member, soon: false); // a game doesn't respond while it loads
        }
        sGAME_NOT_GAME_HOLE_LOADING hole = Room.Settings.Draw(holes[index]);
        (hole.holeArrayIndex, hole.firstShotUserVexaKey) = ((byte)index, First.Key);
        if (Room.HasBoxes) hole.fieldItemPos = eFIELD_ITEM_POS.MAX; // each game chooses the place of its player's box
        Prepare(hole);
        announced = hole;
        Room.Broadcast(hole);
        LimitLoading();
    }

    /// <summary>Limits the loading time, but only when others are waiting.</summary>
    void LimitLoading() => loading.Set(MaxLoadingDuration, () =>
    {
        if (!Present.Any(static member => member.IsLoaded)) LimitLoading();
        else foreach (Member member in Present.Where(static member => !member.IsLoaded).ToList())
        {
            Lose(member);
            Room.HangUp(member); // a computer that was only asleep returns by logging in
        }
    });

    /// <summary>Lets a kind of round change a hole before it is announced.</summary>
    protected virtual void Prepare(sGAME_NOT_GAME_HOLE_LOADING hole) { }

    static sGAME_NOT_GAME_LOADING Loading(Member member, sbyte percent) => new() { userVexaKey = member.Key, percent = percent };

    public void Load(Member member, sbyte percent) => Room.Broadcast(Loading(member, percent));

    /// <summary>
    /// A game has loaded the hole. The hole opens when all games have, but doesn't wait for ever for the slowest, which can join later.
    /// </summary>
    public void Loaded(Member member)
    {
        if (isLoading && !Present.Any(static other => other.IsLoaded)) opening.Set(OpeningDelay, Open);
        if (isOpen && !member.IsLoaded) Room.TellOthers(member, Loading(member, percent: 100));
        member.IsLoaded = true;
        Room.SetShortTimeout(member, soon: true);
        OpenIfLoaded();
    }

    void OpenIfLoaded()
    {
        if (isLoading && !IsOver && Present.Any() && Present.All(static member => member.IsLoaded)) Open();
    }

    void Open()
    {
        opening.Stop();
        (isLoading, isOpen) = (false, true);
        // shows the others who is still loading
        foreach (Member late in Present.Where(static member => !member.IsLoaded)) Room.TellOthers(late, Loading(late, percent: 0));
        BeginHole();
    }

    protected abstract void BeginHole();

    protected bool IsPlaying => isOpen && !IsOver;

    /// <summary>Whether the last hole is over, and its result is being shown.</summary>
    protected bool IsPlayedOut => !isLoading && !isOpen && Current + 1 >= Regular.Length;

    /// <summary>Whether a member has finished the last hole, so that only the others still have something to play.</summary>
    public bool IsPlayedOutBy(Member member) => Current + 1 >= Regular.Length && member.Hole.IsFinished;

    /// <summary>The holes that a player has finished, including the current one.</summary>
    public (Stages.Hole Hole, HolePlay Play)[] CardOf(Member member) =>
        member.Played.Count <= Current && member.Hole.IsFinished ? [.. member.Played, (holes[Current], member.Hole)] : [.. member.Played];

    /// <summary>Whether the player may do anything with the ball now.</summary>
    protected virtual bool Plays(Member member) => IsPlaying && !member.Hole.IsFinished;

    public void Aim(Member member, byte[] move)
    {
        if (!Plays(member)) return;
        if ((PLAYERACTION)move[0] == PLAYERACTION.CRUSH) member.Hole.PressReportedAt = Room.Now;
        if (!member.Moves.Allows()) return;
        var notice = new sGAME_NOT_GAME_CONTROL_PLAY { controlPlayer = member.Key, gameControlPlayData = move };
        member.Hole.Moves.RemoveAll(before => before.gameControlPlayData[0] == move[0]); // the last one of the same kind
        member.Hole.Moves.Add(notice);
        Room.Broadcast(notice);
    }

    public void Strike(Member member, SHOT_INFO1 shot)
    {
        if (!Plays(member) || member.Hole.Phase != StrokePhase.Aiming || !shot.IsValid()) return;
        (member.Hole.Phase, member.Hole.StruckAt) =
            (StrokePhase.Struck, Room.Now - member.Hole.PressReportedAt < MaxLiftDuration ? member.Hole.PressReportedAt : Room.Now);
        (member.Hole.Before, member.FormBefore) = (member.Hole.State, member.Form);
        member.Form =
            member.Form.Strike(shot, (int)Math.Max((TurnTimeOf(member) - (member.Hole.StruckAt - TurnStartOf(member))).TotalSeconds, 0));
        if ((int)shot.skill2 == member.Skill.id) member.Skill = new FIELD_SKILL_INFO();
        if (shot.skill is not (SKILL.NONE or SKILL.COUNT)) member.Shaped++;
        TellStroke(member, new sGAME_NOT_GAME_SHOT1 { shotPlayerVexaKey = member.Key, shotInfo = shot, ballIndex = member.Hole.Ball });
        member.Timer.Set(ReplyTimeout, () => RunOutOfTime(member));
    }

    public void Land(Member member, SHOT_INFO_EX shot)
    {
        HolePlay play = member.Hole;
        if (!Plays(member) || play.Phase != StrokePhase.Struck || !shot.IsValid()) return;
        int saved = CountsSavedTime ? member.Form.Spare : 0;
        (play.Phase, member.WasLate) = (StrokePhase.Flying, false);
        play.Shots.Add(shot);
        play.Strokes++;
        member.Strokes++;
        var lie = (eTERRAIN_TYPE)shot.endAreaType;
        play.HoledBy = lie == eTERRAIN_TYPE.HOLE ? member.Key : 0;
        if (play.Strokes == 1 && !IsLost(lie)) play.Drive = shot.distance;
        play.Tally.Count(shot, play.Strokes, Par);
        play.Left = play.IsHoled ? 0f : IsLost(lie) ? float.PositiveInfinity : shot.remainDistance;
        member.Form = member.Form.Land(shot, saved);
        var notice = new sGAME_NOT_GAME_SHOT2
        {
            shotPlayerVexaKey = member.Key, shotInfo = shot, shotCnt = (byte)Math.Min(member.Strokes, byte.MaxValue),
            ballIndex = play.Ball, ballShotCount = (byte)Math.Min(play.Strokes, byte.MaxValue), remainTime = saved,
        };
        StrokePay.Pay(notice, Current < Regular.Length ? Par : null, Firsts(member, lie));
        foreach (SHOT_BIRDPOINT earned in notice.birdPoints) earned.point = MathF.Round(earned.point * Room.PointRate);
        play.Points += notice.birdPoints.Sum(static earned => earned.point);
        play.Earned.AddRange(notice.birdPoints.Take(notice.birdPointCnt).Select(static earned => earned.type));
        TellStroke(member, notice);
        Judge(member);
        if (play is { IsHoled: true, Strokes: 1 }) Room.AnnounceAce(member);
        play.HasFoundSkill = false;
        var flight = TimeSpan.FromMilliseconds(Math.Clamp(shot.lshotbeziertime[^1], 0, MaxFlightDuration.TotalMilliseconds));
        play.StopsAt = Room.Now + flight;
        member.Timer.Set(flight + ReplyTimeout, () => Rest(member));
    }

    /// <summary>Some rules allow playing a ball from out of bounds, but never from the water.</summary>
    bool IsLost(eTERRAIN_TYPE lie) => lie is eTERRAIN_TYPE.WATERHAZARD or eTERRAIN_TYPE.WATERHAZARD_OB or >= eTERRAIN_TYPE.UNKNOWN
        || lie >= eTERRAIN_TYPE.FAIRWAY_OB && !Room.Settings.SpecialRules()
            .Exists(static rule => rule.category == eSPECIAL_RULE_CATEGORY.FIELD_OB_KEEP);

    /// <summary>The bonuses of a stroke that depend on what happened before.</summary>
    IEnumerable<eSHOT_COMPENSATION> Firsts(Member member, eTERRAIN_TYPE lie)
    {
        if (member.Hole.HasFoundSkill) yield return eSHOT_COMPENSATION.FIELD_SKILL_GET;
        if (HasDrivenFarther(member)) yield return eSHOT_COMPENSATION.LONGEST_TEE_SHOT;
        if (lie is not (eTERRAIN_TYPE.GREEN or eTERRAIN_TYPE.HOLE)) yield break;
        if (!IsSolo && !Room.Members.Any(static other => other.Hole.HasReachedGreen)) yield return eSHOT_COMPENSATION.FIRST_ONGREEN;
        member.Hole.HasReachedGreen = true;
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
    protected virtual void Judge(Member member) { }

    /// <summary>The ball has picked up a skill on its way.</summary>
    public void Find(Member member, SKILL skill)
    {
        if (!Plays(member) || !Enum.IsDefined(skill)) return;
        member.Hole.HasFoundSkill = true;
        member.Skill = new FIELD_SKILL_INFO { id = (int)skill, gaindHoleIdx = (byte)Current };
        Room.Broadcast(new sGAME_NOT_FIELD_EVENT_GET { uniqueId = member.Key, skillId = (int)skill });
    }

    /// <summary>The ball has picked up a box: each player can have one on a hole.</summary>
    public void FindBox(Member member)
    {
        if (Plays(member)) member.Hole.HasFoundBox = Room.HasBoxes;
    }

    /// <summary>The length of a player's turn. Where the whole hole is one turn, no time can be saved.</summary>
    protected virtual TimeSpan TurnTimeOf(Member member) => default;

    /// <summary>Whether the seconds that a player doesn't need count.</summary>
    protected virtual bool CountsSavedTime => false;

    /// <summary>The player has seen the ball come to rest.</summary>
    public void Rest(Member member)
    {
        if (!Plays(member) || member.Hole.Phase != StrokePhase.Flying) return;
        EndStroke(member);
    }

    /// <summary>
    /// A game reports that its player's time is up. On a slow connection, this may arrive after the turn has passed, and must not affect
    /// the next one.
    /// </summary>
    public void TellTimeOver(Member member)
    {
        if (Plays(member) && Room.Now - TurnStartOf(member) >= MinTurnDuration) RunOutOfTime(member);
    }

    /// <summary>When the player's turn began. Not needed where the whole hole is one turn.</summary>
    protected virtual DateTime TurnStartOf(Member member) => default;

    protected void RunOutOfTime(Member member)
    {
        if (!Plays(member) || member.Hole.Phase == StrokePhase.Flying) return;
        member.Hole.Strokes += TimePenalty;
        (member.Strokes, member.Form, member.WasLate) = (member.Strokes + TimePenalty, member.Form.Miss(), true);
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
        play.Helps.Clear();
        play.Moves.Clear();
        play.IsFinished = play.IsHoled;
        if (!play.IsHoled && play.Strokes >= 2 * Par)
        {
            EndAtDoublePar(member);
            ScoreDoublePar(member); // the penalty for a missed turn may have exceeded the limit
        }
        GoOn(member);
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
    protected abstract void GoOn(Member last);

    /// <summary>The member who brought the ball that the given member is playing.</summary>
    protected virtual Member BallOwnerOf(Member member) => member;

    protected void EndHole(Func<Member, eRESULT> result, bool counts = true)
    {
        isLoading = isOpen = false;
        var notice = new sGAME_NOT_GAME_HOLE_RESULT { count = (byte)Room.Members.Count };
        for (int i = 0; i < Room.Members.Count; i++)
        {
            Member member = Room.Members[i];
            member.Timer.Stop();
            notice.data[i].playerVexaKey = member.Key;
            notice.data[i].holeResult = result(member);
            notice.data[i].shot = (byte)Math.Min(counts ? member.Hole.Count : member.Hole.Strokes, byte.MaxValue);
            notice.data[i].score = (sbyte)(counts ? Math.Min(member.Hole.Count - Par, sbyte.MaxValue) : 0);
            (notice.data[i].ballIndex, notice.data[i].remainTime, notice.data[i].birdPoint) =
                (member.Hole.Ball, member.Form.Saved, member.Hole.Points);
            BallOwnerOf(member).Finished.Add(new GAMEHISTORY_INFO._DATA
            {
                holeIDX = (byte)Current, holeResult = (byte)notice.data[i].holeResult, score = notice.data[i].score,
                shot = notice.data[i].shot,
                birdPoint = member.Hole.Points,
            });
            if (!member.Hole.IsHoled)
            {
                Member owner = BallOwnerOf(member);
                owner.Form = owner.Form with { MissedHoles = owner.Form.MissedHoles | 1 << Current };
            }
            member.Played.Add((holes[Current], member.Hole));
            if (counts) member.Total += member.Hole.Count;
            member.TotalSavedSeconds += member.Form.Saved;
        }
        Room.Broadcast(notice);
    }

    /// <summary>Ends the round, and tells all players their results.</summary>
    protected void Finish(Func<Member, eRESULT> result)
    {
        foreach (Member member in Present) Room.Tell(member, ResultFor(member, result(member), member.AceBoxes));
        Leave(result);
    }

    sGAME_NOT_GAME_RESULT ResultFor(Member member, eRESULT result, List<List<ITEM_INFO>> won)
    {
        var notice = new sGAME_NOT_GAME_RESULT { gameResult = result, playHoleCnt = (byte)Regular.Length, holeInOneRewards = won };
        foreach ((HOLE_SCORE_INFO hole, GAMEHISTORY_INFO._DATA played) in notice.holeScores.Zip(member.Finished)) hole.score = played.score;
        return notice;
    }

    /// <summary>
    /// Ends the round for everybody who is still there. Watchers get a result too, otherwise they would wait for the next stroke.
    /// </summary>
    protected void Leave(Func<Member, eRESULT> result)
    {
        foreach (long watcher in Room.Watchers.Keys)
        {
            Member seen = Room.Find(Room.Watchers[watcher]) ?? Room.Members[0];
            Room.Tell(watcher, ResultFor(seen, result(seen), won: []));
        }
        Stop();
        IsOver = true;
        Room.FinishRound(
            [.. Room.Members.Select(
                member => new RoundResult(member.Key, member.Info.deckInfos[0].charType, result(member), member.HasGivenUp))]);
    }

    /// <summary>A player's game has disconnected. The others don't wait for it.</summary>
    public void Lose(Member member)
    {
        if (member.IsAway || IsOver) return;
        Room.TellOthers(member, new sGAME_NOT_PLAYER_CLOSE { closingUserVexaKey = member.Key });
        member.IsAway = member.Info.aiPlayer = true;
        member.HasSlowConnection = false; // the next connection may be faster
        member.Hole.Moves.Clear(); // the player will aim again
        if (Present.Any()) Miss(member);
        else Abandon(member);
        if (IsOver) return;
        EndLostStroke(member);
        OpenIfLoaded();
    }

    /// <summary>Ends the stroke of a player whose game has disconnected, so that the player can continue after returning.</summary>
    void EndLostStroke(Member member)
    {
        TimeSpan left = member.Hole.StopsAt - Room.Now;
        if (member.Hole.Phase == StrokePhase.Struck) member.Timer.Set(Moment, () => RunOutOfTime(member));
        else if (member.Hole.Phase == StrokePhase.Flying)
            member.Timer.Set(left > TimeSpan.Zero ? left + Moment : Moment, () => Rest(member));
    }

    /// <summary>A player's result in the whole round.</summary>
    protected abstract eRESULT PlaceOf(Member member);

    /// <summary>An unfinished round doesn't count, but one with all holes played does.</summary>
    protected Func<Member, eRESULT> ResultIfAllGo => IsPlayedOut ? PlaceOf : static _ => eRESULT.NOTPLAY;

    /// <summary>Called when all players have left.</summary>
    protected virtual void Abandon(Member last) => Finish(ResultIfAllGo);

    protected abstract void Miss(Member member);

    public virtual void GiveUp(Member member) => Lose(member);

    public virtual void Stop()
    {
        foreach (RoomTimer timer in (RoomTimer[])[opening, loading, Timer, .. Room.Members.Select(static member => member.Timer)])
            timer.Stop();
    }
}
