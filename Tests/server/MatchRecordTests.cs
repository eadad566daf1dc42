using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class MatchRecordTests
{
    /// <summary>Points are given for any ball on a fairway or green, and for any good stroke.</summary>
    [Fact]
    public void A_seasons_fairways_greens_and_perfect_shots_match_its_match_cards()
    {
        const int notPlayed = 99;
        var record = new MatchRecord();
        record.Add(new SINGLE_GAME_RESULT_PACKET_PARAMS
        {
            singleGameResult =
                { scoreInfo = new SCOREINFO { score = [0, -1, notPlayed], totalShotCnt = 8, niceShotCnt = 1, perfectShotCnt = 2,
                    fairwayCnt = 4, greenCnt = 3 } },
            courseRecord = [new COURSE_RECORD_PACKET { playholeCnt = 3, fairwayCnt = 3, paronCnt = 1 }],
        }, isWon: true);
        Assert.Equal((2, 2, 1, 8, 2), (record.Holes, record.Fairways, record.Greens, record.Shots, record.Perfect));
    }

    /// <summary>The game counts matches against the computer in the same way.</summary>
    [Fact]
    public void An_online_match_records_only_a_players_own_performance()
    {
        HolePlay holed = CreatePlay(
            CreateStroke(eTERRAIN_TYPE.TEEINGGROUND, eTERRAIN_TYPE.WATERHAZARD, 280f),
            CreateStroke(eTERRAIN_TYPE.TEEINGGROUND, eTERRAIN_TYPE.SEMIROUGH, 250f),
            CreateStroke(eTERRAIN_TYPE.SEMIROUGH, eTERRAIN_TYPE.GREEN, 100f), CreatePutt(eTERRAIN_TYPE.HOLE, hasLine: true));
        SHOT_INFO_EX spinShot = CreateStroke(eTERRAIN_TYPE.EDGE, eTERRAIN_TYPE.GREEN, 20f);
        (spinShot.remainDistance, spinShot.skillInfo2.level) = (0.5f, 1);
        HolePlay conceded =
            CreatePlay(CreateStroke(eTERRAIN_TYPE.TEEINGGROUND, eTERRAIN_TYPE.EDGE, 240f), spinShot,
                CreatePutt(eTERRAIN_TYPE.GREEN, hasLine: false));
        var hole = new Stages.Hole(1010001, "C01H01", 0, Par: 4, 260);
        SINGLE_GAME_RESULT_PACKET_PARAMS result =
            MatchSheet.Of([(hole, holed), (hole, conceded),
                (hole, CreatePlay(CreateStroke(eTERRAIN_TYPE.FAIRWAY, eTERRAIN_TYPE.GREEN, 90f)))],
                regularHoles: 2);
        Assert.Equal(250f, result.singleGameResult.scoreInfo.bestDrive);
        Assert.Equal([0, 1, 0, 0], result.shotRecord.Select(static kind => kind.shotCnt.Sum()));
        COURSE_RECORD_PACKET course = Assert.Single(result.courseRecord);
        Assert.Equal((2, 1, 3, 1, 1), (course.playholeCnt, course.puttCnt, course.TshotCnt, course.fairwayCnt, course.holeoutXCnt));
    }

    [Fact]
    public void A_match_lost_on_every_hole_still_counts_in_course_statistics()
    {
        const int notPlayed = 99;
        var account = new Account(1, []);
        var match = new SINGLE_GAME_RESULT_PACKET_PARAMS
        {
            singleGameResult = { scoreInfo = new SCOREINFO { score = [notPlayed, notPlayed] } },
            courseRecord = [new COURSE_RECORD_PACKET { courseId = 101, playholeCnt = 2, holeoutXCnt = 2, fairwayCnt = 1 }],
        };
        GolfRecords.Add(account, match, [eCHAR_TYPE.D03]);
        Assert.All(account.All<COURSE_RECORD>(),
            static course => Assert.Equal((2, 1, notPlayed), (course.playholeCnt, course.fairwayCnt, course.bestScore)));
        match.singleGameResult.scoreInfo.score[0] = -1;
        GolfRecords.Add(account, match, [eCHAR_TYPE.D03]);
        Assert.Equal([-1, -1], account.All<COURSE_RECORD>().Select(static course => course.bestScore));
        Assert.Equal(2 + 2, account.Get<GAME_RECORD>().totalPlayHoleCnt); // the profile shows both
        match.courseRecord = []; // the league has no course records
        // with its play-off
        match.holePlayInfos = [[new SHOT_INFO_SINGLE_GAME()], [new SHOT_INFO_SINGLE_GAME()], [new SHOT_INFO_SINGLE_GAME()]];
        GolfRecords.Add(account, match, [eCHAR_TYPE.D03], holeCount: 2);
        Assert.Equal(4 + 2, account.Get<GAME_RECORD>().totalPlayHoleCnt);
    }

    static HolePlay CreatePlay(params SHOT_INFO_EX[] strokes)
    {
        var play = new HolePlay { HoledBy = strokes[^1].endAreaType == (sbyte)eTERRAIN_TYPE.HOLE ? 1 : 0, Strokes = strokes.Length };
        foreach (SHOT_INFO_EX stroke in strokes)
        {
            play.Shots.Add(stroke);
            play.Tally.AddStroke(stroke, play.Shots.Count, par: 4);
        }
        return play;
    }

    static SHOT_INFO_EX CreateStroke(eTERRAIN_TYPE from, eTERRAIN_TYPE to, float distance) =>
        new() { ballposx = (float)from, startAreaType = (sbyte)from, endAreaType = (sbyte)to, distance = distance, remainDistance = 9f };

    static SHOT_INFO_EX CreatePutt(eTERRAIN_TYPE to, bool hasLine)
    {
        SHOT_INFO_EX putt = CreateStroke(eTERRAIN_TYPE.GREEN, to, 2f);
        (putt.clubType, putt.puttingGuideUse) = ((sbyte)eCLUB_TYPE.CT_MP, hasLine);
        return putt;
    }
}
