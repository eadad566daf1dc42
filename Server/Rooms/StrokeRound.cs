namespace Plumefrolic.Server;

/// <summary>All players play at once, each with their own ball. The fewest strokes win.</summary>
sealed class StrokeRound(Room room) : Round(room, hasPlayOff: false)
{
    static readonly TimeSpan TimePerPar = TimeSpan.FromSeconds(TableRow.Read("CLUB_WAR_CONTROL_TABLE")[0].Float("SHOT_TIME")),
        ExtraHoleTime = TimeSpan.FromSeconds(15), Pause = TimeSpan.FromSeconds(3);

    /// <summary>How long the others wait for a player who has lost the connection, and then again for each missed turn.</summary>
    static readonly TimeSpan AwayTurnTime = TimeSpan.FromSeconds(10);

    /// <summary>How long the round waits when all connections are lost: a single player has no other.</summary>
    static readonly TimeSpan EmptyRoundTimeout = TimeSpan.FromMinutes(5);

    readonly RoomTimer absence = room.CreateTimer(), silence = room.CreateTimer();

    /// <summary>The start of the hole. The whole hole is one turn, so a player who joins later has less time left.</summary>
    DBTIMESTAMP holeBegan = new();

    protected override Member First => Present.FirstOrDefault() ?? Room.Members[0];

    /// <summary>The number of items is only limited in clan wars.</summary>
    protected override int MaxUsesOf(int thing) => Room.Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB
        ? RoomSettings.MaxUsesOf(thing, WarStages.LimitsOf(Room.Settings.stageId)) : base.MaxUsesOf(thing);

    /// <summary>Uses the weather of the stage in clan wars. Friends choose it themselves.</summary>
    protected override void Prepare(sGAME_NOT_GAME_HOLE_LOADING hole)
    {
        if (Room.Mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB) WarStages.Prepare(hole, Regular[Current]);
    }

    protected override void BeginHole()
    {
        // a player may have left after loading the hole
        foreach (Member member in Room.Members.Where(static member => member.IsAway)) member.IsLoaded = false;
        LimitHole();
        Room.TellMembers(TeeOff(First.Key));
        foreach (long watcher in Room.Watchers.Keys) Room.Tell(watcher, TeeOff(Room.Watchers[watcher])); // shows whom they follow
    }

    /// <summary>Starts the hole's time limit, unless everybody is absent.</summary>
    void LimitHole()
    {
        holeBegan = Room.Now.DBTIMESTAMP();
        if (Present.Any()) Timer.Set(TimePerPar * Par + ExtraHoleTime, () =>
        {
            foreach (Member member in Room.Members.Where(static member => !member.Hole.IsFinished))
            {
                if (!member.Hole.IsHoled) EndAtDoublePar(member);
                ScoreDoublePar(member); // otherwise it would pay to stop in time
            }
            Close();
        });
    }

    sGAME_NOT_GAME_HOLE_PLAY TeeOff(long player) => new() { firstShotPlayerVexaKey = player, startTime = holeBegan };

    /// <summary>Nobody waits for a player who was absent when the hole began and still is, and nobody wins the hole against them.</summary>
    protected override bool TakesPart(Member member) => base.TakesPart(member) && (member.IsLoaded || !member.IsAway);

    /// <summary>
    /// When all others have finished, a player who lost the connection on this hole misses turn after turn until it is back. Nobody waits
    /// for players who have left.
    /// </summary>
    protected override void GoOn(Member last)
    {
        Member[] playing = [.. Room.Members.Where(static member => !member.Hole.IsFinished)];
        if (playing.Any(static member => !member.IsAway || member.Hole.Phase != StrokePhase.Aiming)) return;
        Member[] missed = [.. playing.Where(TakesPart)];
        if (missed.Length == 0) Close();
        else if (Present.Any()) absence.Set(AwayTurnTime, () => Array.ForEach(missed, RunOutOfTime));
    }

    void Close()
    {
        absence.Stop();
        foreach (Member member in Room.Members.Where(static member => member is { IsAway: true, Hole.IsFinished: false }))
            ScoreDoublePar(member);
        EndHole(HoleResultOf);
        Timer.Set(Pause, () =>
        {
            if (Current + 1 < Regular.Length) LoadHole(Current + 1);
            else Finish(PlaceOf);
        });
    }

    /// <summary>A hole that a player plays alone is neither won nor halved, and nobody wins one only because others have left.</summary>
    eRESULT HoleResultOf(Member member)
    {
        if (IsSolo) return eRESULT.NOTPLAY;
        int fewest = Room.Members.Min(static player => player.Hole.Count);
        return Room.Members.Where(TakesPart).All(player => player.Hole.Count == fewest)
            ? eRESULT.DRAW : member.Hole.Count == fewest ? eRESULT.WINNER : eRESULT.LOSE;
    }

    /// <summary>Ranked by fewer strokes, then more bird points, then the higher key, as the games show it.</summary>
    protected override eRESULT PlaceOf(Member member)
    {
        (int, float, long) own = SortKeyOf(member);
        return eRESULT.FIRST_ + (byte)Room.Members.Count(other => SortKeyOf(other).CompareTo(own) < 0);
    }

    static (int Strokes, float LessPoints, long LessKey) SortKeyOf(Member member) =>
        (member.Total, -member.Finished.Sum(static hole => hole.birdPoint), -member.Key);

    protected override void TellTurn(long watcher) => Room.Tell(watcher, TeeOff(Room.Watchers[watcher]));

    /// <summary>The player continues, unless the hole is finished.</summary>
    protected override void Readmit(Member member)
    {
        silence.Stop();
        Rest(member); // the player finds the ball at rest, and can strike again at once
        if (!member.Hole.IsFinished) absence.Stop();
        if (!IsPlaying) return;
        if (!Present.Any(other => other != member)) LimitHole();
        Room.Tell(member, TeeOff(member.Key));
        if (member.Hole.IsFinished) GoOn(member);
    }

    /// <summary>A round ends when all players have given up. Those who have only lost the connection can still return to it.</summary>
    public override void GiveUp(Member member)
    {
        member.HasGivenUp = true;
        if (Room.Members.Any(static other => !other.HasGivenUp)) base.GiveUp(member);
        else Leave(ResultIfAllGo);
    }

    /// <summary>All connections are lost. The hole pauses, because players may return.</summary>
    protected override void Abandon(Member last)
    {
        if (IsPlayedOut)
        {
            base.Abandon(last);
            return;
        }
        if (IsPlaying) Timer.Stop();
        absence.Stop();
        silence.Set(EmptyRoundTimeout, () => base.Abandon(last));
    }

    protected override void Miss(Member member)
    {
        if (IsPlaying) GoOn(member);
    }

    public override void Stop()
    {
        base.Stop();
        absence.Stop();
        silence.Stop();
    }
}
