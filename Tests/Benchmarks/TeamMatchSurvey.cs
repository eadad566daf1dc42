/*
 * Lets simulated golfers play holes of team matches and prints their scores beside the expected
 * ones, by strength and by par. Run enters the lobby with a pilot, collects the holes that have a
 * team ranking, and spreads the requested number of rounds over them. PlayHole plays one hole with
 * a rival of a given strength and returns its shots, which Run adds to two tallies. Run owns the
 * loaded course and shares it between consecutive rounds on the same hole.
 */
using System.Diagnostics;
using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Benchmarks;

/// <summary>
/// Simulates many holes of team matches for golfers of every strength, on all courses that such matches use, and compares their scores with
/// those that the tables expect of golfers who play automatically.
/// </summary>
static class TeamMatchSurvey
{
    public const string Argument = "--teams";

    public const int DefaultHoles = 1000;

    public static void Run(int holes)
    {
        using var pilot = new GamePilot(new PilotOptions(), static _ => { });
        pilot.EnterLobby();
        short[] strengths = AutoPlaySurvey.Strengths;
        ScoreTally[] levelTallies = [.. strengths.Select(static _ => new ScoreTally())];
        var parTallies = new SortedDictionary<int, ScoreTally>();
        (uint Stage, int Index, Hole Hole)[] courses = [.. from stage in CStageData.Instance.sStageDictionary.Values
            from index in Enumerable.Range(0, stage.HoleCount)
            let hole = stage.GetHoleByIndex((byte)(index + 1))
            where TeamMatchManager.Instance.TeamRankingCourseDic.ContainsKey(hole.mID)
            orderby hole.mID
            select (stage.mID, index, hole)];
        // The list of holes is already complete here, so the time covers loading courses and
        // playing, but not the way into the lobby.
        var watch = Stopwatch.StartNew();
        int unfinishedHoles = 0;
        SimulatedCourse? course = null;
        // Rounds are spread evenly over the sorted holes: with 1000 rounds and 50 holes, rounds 0
        // to 19 get the first hole and round 20 the second. Equal holes thus follow each other,
        // and each course is loaded once.
        for (int i = 0; i < holes; i++)
        {
            (uint stage, int index, Hole hole) = courses[i * courses.Length / holes];
            if (course?.IsFor(hole.mID, otherCup: 0) != true)
            {
                course?.Dispose();
                course = new SimulatedCourse(hole.mID, cup: 0);
            }
            // Strengths take turns from round to round. The same index also selects the level in
            // the table of expected scores.
            int level = i % strengths.Length;
            TeamMatchShotData playedHole = PlayHole(course, strengths[level]);
            // An unfinished hole still enters the tallies below with the strokes played so far.
            if (!playedHole.ShotDatas[^1].EndsHole) unfinishedHoles++;
            float expectedScore = AINPCManager.Instance.FindAutoPlayScores(stage, level, index)?.Average ?? 0f;
            if (!parTallies.TryGetValue(hole.mPar, out ScoreTally? par)) parTallies[hole.mPar] = par = new ScoreTally();
            levelTallies[level].AddHole(playedHole.ShotDatas.Count, hole.mPar, expectedScore);
            par.AddHole(playedHole.ShotDatas.Count, hole.mPar, expectedScore);
        }
        course?.Dispose();
        Console.WriteLine(
            $"{holes} holes, {levelTallies.Sum(static level => level.Strokes)} strokes in {watch.Elapsed.TotalSeconds:0.0} s; "
            + $"stopped at twice the par: {unfinishedHoles}");
        for (int i = 0; i < levelTallies.Length; i++) levelTallies[i].Print($"strength {i + 1}");
        foreach ((int par, ScoreTally tally) in parTallies) tally.Print($"par {par}");
    }

    static TeamMatchShotData PlayHole(SimulatedCourse course, short strength)
    {
        var rival = new FriendCharacterProfile();
        int[] initialStats = rival.GetTotalAbility(withSetItemEffect: false);
        // Fills the gap between each initial value and the strength: for a strength of 60, an
        // initial 45 gets 15 and an initial 70 gets -10.
        for (int stat = 0; stat < initialStats.Length; stat++) rival.otherAbt[stat] = strength - initialStats[stat];
        var playedHole = new TeamMatchShotData { MatchShotBase = { CourseId = course.Hole.mID } };
        using var simulator =
            new TeamMatchSimulator(new(MyPlayer: false, course.Hole.mID, HoleNum: 0, new PLAY_DECK_INFO(), rival), course, playedHole);
        // Nothing here limits the number of shots; the simulator ends the hole by returning false.
        while (simulator.OnNextShot()) { }
        return playedHole;
    }
}
