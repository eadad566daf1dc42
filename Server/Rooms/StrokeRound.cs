namespace Plumefrolic.Server;

/// <summary>All players play at once, each with their own ball. The fewest strokes win.</summary>
sealed class StrokeRound(Room room) : Round(room, hasPlayOff: false)
{
    static readonly TimeSpan TimePerPar = TimeSpan.FromSeconds(TableRow.Read("CLUB_WAR_CONTROL_TABLE")[0].Float("SHOT_TIME")),
        ResultDuration = TimeSpan.FromSeconds(3);

    /// <summary>The longest wait for strokes that have begun before the end of the hole's time.</summary>
    static readonly TimeSpan MaxStrokeWait = TimeSpan.FromSeconds(15);

    static readonly TimeSpan StrokeCheckInterval = TimeSpan.FromSeconds(1);

    /// <summary>How long the others wait for a player who has lost the connection, and then again for each missed turn.</summary>
    static readonly TimeSpan ReturnTime = TimeSpan.FromSeconds(20), AwayTurnTime = TimeSpan.FromSeconds(10);

    /// <summary>How long the round waits when all connections are lost: a single player has no other.</summary>
    static readonly TimeSpan EmptyRoundTimeout = TimeSpan.FromMinutes(5);

    readonly RoomTimer absenceTimer = room.CreateTimer(), emptyRoundTimer = room.CreateTimer();

    /// <summary>The start of the hole. The whole hole is one turn, so a player who joins later has less time left.</summary>
    DBTIMESTAMP holeStart = new();

    protected override Member FirstPlayer => Present.FirstOrDefault() ?? Room.Members[0];

    /// <summary>The number of items is only limited in clan wars.</summary>
    protected override int GetMaxUses(int itemId) => Room.Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB
        ? RoomSettings.GetMaxUses(itemId, WarStages.GetLimits(Room.Settings.stageId)) : base.GetMaxUses(itemId);

    /// <summary>Uses the weather of the stage in clan wars. Friends choose it themselves.</summary>
    protected override void AdjustHole(sGAME_NOT_GAME_HOLE_LOADING hole)
    {
        if (Room.Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB) WarStages.SetConditions(hole, RegularHoles[HoleIndex]);
    }

    protected override void BeginHole()
    {
        // a player may have left after loading the hole
        foreach (Member member in Room.Members.Where(static member => member.IsAway)) member.IsLoaded = false;
        LimitHole();
        Room.TellMembers(TeeOff(FirstPlayer.Key));
        foreach (long watcher in Room.Watchers.Keys) Room.Tell(watcher, TeeOff(Room.Watchers[watcher])); // shows whom they follow
    }

    /// <summary>Starts the hole's time limit, unless everybody is absent.</summary>
    void LimitHole()
    {
        holeStart = Room.Now.DBTIMESTAMP();
        if (Present.Any()) Timer.Set(TimePerPar * Par + StrokeCheckInterval, () => EndHoleAfterStrokes(MaxStrokeWait));
    }

    void EndHoleAfterStrokes(TimeSpan maxWait)
    {
        if (maxWait > TimeSpan.Zero && Present.Any(static member => member.Hole.IsBeingStruck))
        {
            Timer.Set(StrokeCheckInterval, () => EndHoleAfterStrokes(maxWait - StrokeCheckInterval));
            return;
        }
        foreach (Member member in Room.Members.Where(static member => !member.Hole.IsFinished))
        {
            if (!member.Hole.IsHoled) EndAtDoublePar(member);
            ScoreDoublePar(member); // otherwise it would pay to stop in time
        }
        CloseHole();
    }

    sGAME_NOT_GAME_HOLE_PLAY TeeOff(long player) => new() { firstShotPlayerVexaKey = player, startTime = holeStart };

    /// <summary>Nobody waits for a player who was absent when the hole began and still is, and nobody wins the hole against them.</summary>
    protected override bool TakesPart(Member member) => base.TakesPart(member) && (member.IsLoaded || !member.IsAway);

    /// <summary>
    /// When all others have finished, a player who lost the connection on this hole misses turn after turn until it is back. Nobody waits
    /// for players who have left.
    /// </summary>
    protected override void ContinueAfter(Member last)
    {
        Member[] playing = [.. Room.Members.Where(static member => !member.Hole.IsFinished)];
        if (playing.Any(static member => !member.IsAway || member.Hole.Phase != StrokePhase.Aiming)) return;
        Member[] awaited = [.. playing.Where(TakesPart)];
        if (awaited.Length == 0) CloseHole();
        else if (Present.Any())
            absenceTimer.Set(awaited.Any(static member => member.WasLate) ? AwayTurnTime : ReturnTime,
                () => Array.ForEach(awaited, RunOutOfTime));
    }

    void CloseHole()
    {
        absenceTimer.Stop();
        foreach (Member member in Room.Members.Where(static member => member is { IsAway: true, Hole.IsFinished: false }))
            ScoreDoublePar(member);
        EndHole(GetHoleResult);
        Timer.Set(ResultDuration, () =>
        {
            if (HoleIndex + 1 < RegularHoles.Length) LoadHole(HoleIndex + 1);
            else Finish(GetRoundResult);
        });
    }

    /// <summary>A hole that a player plays alone is neither won nor halved, and nobody wins one only because others have left.</summary>
    eRESULT GetHoleResult(Member member)
    {
        if (IsSolo) return eRESULT.NOTPLAY;
        int fewest = Room.Members.Min(static player => player.Hole.CountedStrokes);
        return Room.Members.Where(TakesPart).All(player => player.Hole.CountedStrokes == fewest)
            ? eRESULT.DRAW : member.Hole.CountedStrokes == fewest ? eRESULT.WINNER : eRESULT.LOSE;
    }

    /// <summary>Ranked by fewer strokes, then more bird points, then the higher key, as the games show it.</summary>
    protected override eRESULT GetRoundResult(Member member)
    {
        (int, float, long) own = GetSortKey(member);
        return eRESULT.FIRST_ + (byte)Room.Members.Count(other => GetSortKey(other).CompareTo(own) < 0);
    }

    static (int Strokes, float LessPoints, long LessKey) GetSortKey(Member member) =>
        (member.TotalStrokes, -member.HoleResults.Sum(static hole => hole.birdPoint), -member.Key);

    protected override void TellTurn(long watcher) => Room.Tell(watcher, TeeOff(Room.Watchers[watcher]));

    /// <summary>The player continues, unless the hole is finished.</summary>
    protected override void OnReturn(Member member)
    {
        emptyRoundTimer.Stop();
        OnBallAtRest(member); // the player finds the ball at rest, and can strike again at once
        if (!member.Hole.IsFinished) absenceTimer.Stop();
        if (!IsPlaying) return;
        if (!Present.Any(other => other != member)) LimitHole();
        Room.Tell(member, TeeOff(member.Key));
        if (member.Hole.IsFinished) ContinueAfter(member);
    }

    /// <summary>A round ends when all players have given up. Those who have only lost the connection can still return to it.</summary>
    public override void GiveUp(Member member)
    {
        member.HasGivenUp = true;
        if (Room.Members.Any(static other => !other.HasGivenUp)) base.GiveUp(member);
        else EndRound(ResultIfAllLeave);
    }

    /// <summary>All connections are lost. The hole pauses, because players may return.</summary>
    protected override void OnAllGone(Member last)
    {
        if (IsPlayedOut)
        {
            base.OnAllGone(last);
            return;
        }
        if (IsPlaying) Timer.Stop();
        absenceTimer.Stop();
        emptyRoundTimer.Set(EmptyRoundTimeout, () => base.OnAllGone(last));
    }

    protected override void ContinueWithout(Member member)
    {
        if (IsPlaying) ContinueAfter(member);
    }

    public override void Stop()
    {
        base.Stop();
        absenceTimer.Stop();
        emptyRoundTimer.Stop();
    }
}
