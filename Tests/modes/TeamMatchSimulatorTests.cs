/*
 * Lets the game calculate team matches without showing them and checks the strokes, the odds and
 * the golfers' abilities behind them. The constructor enters the lobby, because the simulator uses
 * the game's singletons. CreateRivalOnHole describes a golfer of known strength on one hole, and
 * Simulate runs a list of these and returns the finished holes. Results depend on chance, so the
 * tests use many holes or drives and compare ranges.
 */
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using pv;
using Q4;

namespace Plumefrolic.Tests;

public sealed class TeamMatchSimulatorTests : IDisposable
{
    /// <summary>Holes of par 3, 4 and 5.</summary>
    static readonly uint[] Holes = [1010301, 1010101, 1010201];

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public TeamMatchSimulatorTests() => pilot.EnterLobby();

    public void Dispose() => pilot.Dispose();

    /// <summary>
    /// otherAbt is added to the golfer's own abilities, so it gets the difference: for an ability
    /// of 1200 and a wanted 1500, it is 300. The sum is then the same for all abilities.
    /// </summary>
    static TeamMatchManager.SimulationData CreateRivalOnHole(uint hole, int stat)
    {
        var profile = new FriendCharacterProfile();
        int[] initialStats = profile.GetTotalAbility(withSetItemEffect: false);
        for (int i = 0; i < initialStats.Length; i++) profile.otherAbt[i] = stat - initialStats[i];
        return new(MyPlayer: false, hole, HoleNum: 0, new PLAY_DECK_INFO(), profile);
    }

    /// <summary>
    /// The simulator reports each hole through one callback and the end through another. The game
    /// has to keep running meanwhile, so the wait drives it, and the list is complete only after
    /// that.
    /// </summary>
    List<TeamMatchShotData> Simulate(IReadOnlyList<TeamMatchManager.SimulationData> holes)
    {
        List<TeamMatchShotData> simulatedHoles = [];
        bool isOver = false;
        TeamMatchManager.Instance.OnSimulatorAsync(holes, simulatedHoles.Add, () => isOver = true);
        pilot.WaitSilently("the match is calculated", () => isOver, 120f);
        return simulatedHoles;
    }

    [Fact]
    public void Every_hole_ends_each_stroke_begins_where_the_ball_lies_and_better_golfers_need_fewer()
    {
        // Remembered to check at the end that the simulation, which needs a world of its own, puts
        // the lobby's back.
        RayWorld lobby = RayWorld.Current;
        // i / 10 picks the hole, so each strength plays all three holes ten times.
        var matches = new[] { 1500, 2900 }.Select(stat =>
            Simulate([.. Enumerable.Range(0, 30).Select(i => CreateRivalOnHole(Holes[i / 10], stat))]))
            .ToArray();
        foreach (TeamMatchShotData hole in matches.SelectMany(static holes => holes))
        {
            List<TeamMatchShotInfo> shots = hole.ShotDatas;
            int maxStrokes = CCourseData.Instance.GetHolePar(hole.MatchShotBase.CourseId) * 2;
            // A hole ends with the ball in, or is given up at twice its par, such as 6 strokes on
            // a par 3.
            Assert.True(shots.Count == maxStrokes || shots.Count < maxStrokes && shots[^1].EndsHole);
            Assert.Equal(hole.MatchShotBase.TeePos, shots[0].StartPos);
            // A stroke begins where the last one ended, or at the same place again if that one has
            // to be repeated.
            for (int i = 1; i < shots.Count; i++)
                Assert.True(shots[i].StartPos == shots[i - 1].EndPos || shots[i].StartPos == shots[i - 1].StartPos);
        }
        int[] strokes = [.. matches.Select(static holes => holes.Sum(static hole => hole.ShotDatas.Count))];
        // 30 is one stroke per hole, the least possible. The stronger golfers must save at least
        // 15 strokes on 30 holes, half a stroke each, so that luck hardly decides the test.
        Assert.InRange(strokes[1], 30, strokes[0] - 15);
        Assert.Same(lobby, RayWorld.Current);
        Assert.Empty(RoomManager.Instance.Players);
    }

    /// <summary>The ground ahead is higher than the ball.</summary>
    [Fact]
    public void A_long_uphill_shot_continues_along_the_hole()
    {
        const uint UphillHole = 1010501;
        TeamMatchShotInfo[] shots = [.. Simulate([.. Enumerable.Repeat(CreateRivalOnHole(UphillHole, 1400), 6)])
            .SelectMany(static hole => hole.ShotDatas)
            .Where(static shot => shot.ShotInfoType == eShotInfoType.FIELD_SHOT)];
        // Needed because Assert.All also passes on an empty list.
        Assert.NotEmpty(shots);
        // The distance leaves out the height, so a ball that only climbs the slope doesn't pass.
        Assert.All(shots, static shot => Assert.True(CUtil.GetDistXZ(shot.StartPos, shot.EndPos) > 20f));
    }

    [Fact]
    public void An_unplayable_hole_is_given_up_and_the_next_ones_keep_their_places()
    {
        // 7 is no existing hole. It must still yield an entry in the middle, here with ten
        // strokes, as a missing one would shift the holes after it.
        List<TeamMatchShotData> simulatedHoles = Simulate([CreateRivalOnHole(Holes[0], 2000), CreateRivalOnHole(7, 2000),
            CreateRivalOnHole(Holes[1], 2000)]);
        Assert.Equal([Holes[0], 7u, Holes[1]], simulatedHoles.Select(static hole => hole.MatchShotBase.CourseId));
        Assert.Equal(10, simulatedHoles[1].ShotDatas.Count);
    }

    /// <summary>
    /// The broadcast shows it in percent: 40 if the golfer's impact equals the drive's length, and one more or less for each point of
    /// difference.
    /// </summary>
    [Fact]
    public void Drives_are_perfect_as_often_as_players_are_told()
    {
        TeamMatchSimulationShotResult teeShotResult = TeamMatchManager.Instance.GetTeamMatchShotResult(TERRAINGROUP.TG_TEEINGGROUND)!;
        const int DriveCount = 20000;
        // The outer pairs test the limits: 40 - 56 would be below zero but stays at 10%, and 40 +
        // 60 stops at 95%. With 20000 drives, the rate strays by about 0.0035, far less than the
        // 0.02 allowed.
        foreach ((float advantage, float expectedRate) in new[] { (-56f, 0.1f), (-20f, 0.2f), (0f, 0.4f), (60f, 0.95f) })
            Assert.Equal(expectedRate, (float)Enumerable.Range(0, DriveCount)
                .Count(_ => teeShotResult.GetShotResult(advantage, 0f, 0f) == eIMPACT_ZONE.PERFECT) / DriveCount, 0.02f);
    }

    [Fact]
    public void A_strong_mind_helps_out_of_bad_lies()
    {
        // The dummy is a golfer in the scene, and "using" removes it even if the assertion fails.
        using var golfer = new TeamMatchDummyCharacter(CreateRivalOnHole(Holes[0], 3000));
        Assert.InRange(CGauge.GetGaugeCourseShot(golfer.Player).High, 0.05f, 1f);
    }

    [Fact]
    public void A_set_of_gear_helps_no_golfer_of_another_team()
    {
        const int WoodId = 410071, IronId = 410072, WedgeId = 410073;
        var usualProfile = new FriendCharacterProfile();
        // The profiles differ just in the three ids, and no abilities of the gear are given, so a
        // difference could only come from the effect of the set.
        var profileWithGearSet =
            new FriendCharacterProfile { equipWoodItemId = WoodId, equipIronItemId = IronId, equipWedgeItemId = WedgeId };
        Assert.Equal(TeamMatchManager.GetCreateCharacterStat(usualProfile)[0],
            TeamMatchManager.GetCreateCharacterStat(profileWithGearSet)[0]);
    }

    /// <summary>It doesn't matter which golfers the player has looked at before, or how many holes the last round had.</summary>
    [Fact]
    public void A_golfers_strength_does_not_depend_on_earlier_rounds()
    {
        CharacterSlotManager slotManager = CharacterSlotManager.Instance;
        eCHAR_TYPE golfer = slotManager.m_leaderCharacter;
        // Two of these skills depend on the hole being played and the third ability helps a whole
        // team, so each could let leftovers of a round change the result.
        const long GrowsWithHolesSkill = 202130501, FirstAndLastHoleSkill = 202110501, TeamBonusAbility = 202000501;
        slotManager.SetCaddieInfo(new CADDIE_INFO
        {
            slotIndex = (byte)eCADDIE_TYPE.P01, equipCharSlot = (byte)golfer, skill = [GrowsWithHolesSkill, FirstAndLastHoleSkill, 0],
        });
        // The first hole gives the values to compare with. They must be taken before the index
        // changes and the other golfer gets the team ability.
        CEngine.Instance!.m_nRoundingIndex = 0;
        int[] stats = TeamMatchManager.GetCreateCharacterStat(golfer);

        CEngine.Instance.m_nRoundingIndex = 1;
        var otherGolfer = new SceneObject("Other").Add<CPlayerTeamMatch>();
        InGameDataManager.Instance.SetTeamAbility(otherGolfer, [ItemManager.Instance.GetAbilityData(TeamBonusAbility)!]);
        Assert.Equal(stats, TeamMatchManager.GetCreateCharacterStat(golfer));
    }
}
