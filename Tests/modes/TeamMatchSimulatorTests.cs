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

    static TeamMatchManager.SimulationData Rival(uint hole, int stat)
    {
        var rival = new FriendCharacterProfile();
        int[] born = rival.GetTotalAbility(withSetItemEffect: false);
        for (int i = 0; i < born.Length; i++) rival.otherAbt[i] = stat - born[i];
        return new(MyPlayer: false, hole, HoleNum: 0, new PLAY_DECK_INFO(), rival);
    }

    List<TeamMatchShotData> Play(IReadOnlyList<TeamMatchManager.SimulationData> holes)
    {
        List<TeamMatchShotData> played = [];
        bool over = false;
        TeamMatchManager.Instance.OnSimulatorAsync(holes, played.Add, () => over = true);
        pilot.Wait("the match is calculated", () => over, 120f);
        return played;
    }

    [Fact]
    public void Every_hole_ends_each_stroke_begins_where_the_ball_lies_and_better_golfers_need_fewer()
    {
        RayWorld lobby = RayWorld.Current;
        var matches = new[] { 1500, 2900 }.Select(stat => Play([.. Enumerable.Range(0, 30).Select(i => Rival(Holes[i / 10], stat))]))
            .ToArray();
        foreach (TeamMatchShotData hole in matches.SelectMany(static holes => holes))
        {
            List<TeamMatchShotInfo> shots = hole.ShotDatas;
            int max = CCourseData.Instance.GetHolePar(hole.MatchShotBase.CourseId) * 2;
            Assert.True(shots.Count == max || shots.Count < max && shots[^1].EndsHole);
            Assert.Equal(hole.MatchShotBase.TeePos, shots[0].StartPos);
            for (int i = 1; i < shots.Count; i++)
                Assert.True(shots[i].StartPos == shots[i - 1].EndPos || shots[i].StartPos == shots[i - 1].StartPos);
        }
        int[] strokes = [.. matches.Select(static holes => holes.Sum(static hole => hole.ShotDatas.Count))];
        Assert.InRange(strokes[1], 30, strokes[0] - 15);
        Assert.Same(lobby, RayWorld.Current);
        Assert.Empty(RoomManager.Instance.Players);
    }

    /// <summary>The ground ahead is higher than the ball.</summary>
    [Fact]
    public void A_long_uphill_shot_continues_along_the_hole()
    {
        const uint Uphill = 1010501;
        TeamMatchShotInfo[] shots = [.. Play([.. Enumerable.Repeat(Rival(Uphill, 1400), 6)]).SelectMany(static hole => hole.ShotDatas)
            .Where(static shot => shot.ShotInfoType == eShotInfoType.FIELD_SHOT)];
        Assert.NotEmpty(shots);
        Assert.All(shots, static shot => Assert.True(CUtil.GetDistXZ(shot.StartPos, shot.EndPos) > 20f));
    }

    [Fact]
    public void An_unplayable_hole_is_given_up_and_the_next_ones_keep_their_places()
    {
        List<TeamMatchShotData> played = Play([Rival(Holes[0], 2000), Rival(7, 2000), Rival(Holes[1], 2000)]);
        Assert.Equal([Holes[0], 7u, Holes[1]], played.Select(static hole => hole.MatchShotBase.CourseId));
        Assert.Equal(10, played[1].ShotDatas.Count);
    }

    /// <summary>
    /// The broadcast shows it in percent: 40 if the golfer's impact equals the drive's length, and one more or less for each point of
    /// difference.
    /// </summary>
    [Fact]
    public void Drives_are_perfect_as_often_as_players_are_told()
    {
        TeamMatchSimulationShotResult tee = TeamMatchManager.Instance.GetTeamMatchShotResult(TERRAINGROUP.TG_TEEINGGROUND)!;
        const int drives = 20000;
        foreach ((float ease, float told) in new[] { (-56f, 0.1f), (-20f, 0.2f), (0f, 0.4f), (60f, 0.95f) })
            Assert.Equal(told, (float)Enumerable.Range(0, drives)
                .Count(_ => tee.GetShotResult(ease, 0f, 0f) == eIMPACT_ZONE.PERFECT) / drives, 0.02f);
    }

    [Fact]
    public void A_strong_mind_helps_out_of_bad_lies()
    {
        using var golfer = new TeamMatchDummyCharacter(Rival(Holes[0], 3000));
        Assert.InRange(CGauge.GetGaugeCourseShot(golfer.Player).High, 0.05f, 1f);
    }

    [Fact]
    public void A_set_of_gear_helps_no_golfer_of_another_team()
    {
        const int wood = 410071, iron = 410072, wedge = 410073;
        var plain = new FriendCharacterProfile();
        var dressed = new FriendCharacterProfile { equipWoodItemId = wood, equipIronItemId = iron, equipWedgeItemId = wedge };
        Assert.Equal(TeamMatchManager.GetCreateCharacterStat(plain)[0], TeamMatchManager.GetCreateCharacterStat(dressed)[0]);
    }

    /// <summary>It doesn't matter which golfers the player has looked at before, or how many holes the last round had.</summary>
    [Fact]
    public void A_golfers_strength_does_not_depend_on_earlier_rounds()
    {
        CharacterSlotManager golfers = CharacterSlotManager.Instance;
        eCHAR_TYPE golfer = golfers.m_leaderCharacter;
        const long growsWithHoles = 202130501, likesFirstAndLastHole = 202110501, cheersAll = 202000501;
        golfers.SetCaddieInfo(new CADDIE_INFO
        {
            slotIndex = (byte)eCADDIE_TYPE.P01, equipCharSlot = (byte)golfer, skill = [growsWithHoles, likesFirstAndLastHole, 0],
        });
        CEngine.Instance!.m_nRoundingIndex = 0;
        int[] stats = TeamMatchManager.GetCreateCharacterStat(golfer);

        CEngine.Instance.m_nRoundingIndex = 1;
        var other = new SceneObject("Other").Add<CPlayerTeamMatch>();
        InGameDataManager.Instance.SetTeamAbility(other, [ItemManager.Instance.GetAbilityData(cheersAll)!]);
        Assert.Equal(stats, TeamMatchManager.GetCreateCharacterStat(golfer));
    }
}
