namespace Plumefrolic.Server;

/// <summary>All play at once, each his own ball. The fewest strokes win.</summary>
sealed class StrokeRound(Room room) : Round(room, hasPlayOff: false)
{
    static readonly TimeSpan TimePerPar = TimeSpan.FromSeconds(30), TimeToOpen = TimeSpan.FromSeconds(15), Pause = TimeSpan.FromSeconds(3);

    protected override Member First => Present.First();

    protected override void BeginHole()
    {
        Room.TellMembers(TeeOff(First.Key));
        foreach (long watcher in Room.Watchers.Keys) Room.Tell(watcher, TeeOff(Room.Watchers[watcher])); // they see whom they follow
        Clock.Set(TimePerPar * Par + TimeToOpen, () =>
        {
            foreach (Member member in Room.Members.Where(static member => !member.Hole.IsThrough)) TakeOut(member);
            Close();
        });
        foreach (Member member in Room.Members.Where(static member => member.IsAway)) CountOut(member);
    }

    sGAME_NOT_GAME_HOLE_PLAY TeeOff(long player) => new() { firstShotPlayerVexaKey = player, startTime = Room.Now.DBTIMESTAMP() };

    protected override void GoOn(Member last)
    {
        if (Room.Members.All(static member => member.Hole.IsThrough)) Close();
    }

    void Close()
    {
        EndHole(member => Compare(member, static player => player.Hole.Count));
        Clock.Set(Pause, () =>
        {
            if (Current + 1 < Regular.Length) LoadHole(Current + 1);
            else Finish(member => Compare(member, static player => player.Total));
        });
    }

    eRESULT Compare(Member member, Func<Member, int> strokes)
    {
        int fewest = Room.Members.Min(strokes);
        return Room.Members.Max(strokes) == fewest ? eRESULT.DRAW : strokes(member) == fewest ? eRESULT.WINNER : eRESULT.LOSE;
    }

    /// <summary>He watches the others on a hole that has counted him out, and plays the next.</summary>
    protected override void TakeBack(Member member)
    {
        if (IsPlaying) Room.Tell(member, TeeOff(First.Key));
    }

    protected override void Miss(Member member)
    {
        if (!IsPlaying) return; // the next hole counts him out
        CountOut(member);
        GoOn(member);
    }
}
