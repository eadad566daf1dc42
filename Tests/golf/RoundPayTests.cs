/*
 * Checks that the bird points shown by the game equal those paid by the server. The game's side is
 * RoundBirdPoints.FromRound, which reads the recorded holes, and the server's side is
 * RoundPay.ComputePoints, which reads a result packet; RoomManager.MakeScoreInfo turns the same
 * records into the packet's scores, so both start from equal facts. Other tests compare the points
 * for single kinds of shots, and the kinds awarded for one stroke. The current stage is shared
 * through CTerrain, and must be started before it is read.
 */
using Engine;
using NetMessage;
using Plumefrolic.Desktop;
using Plumefrolic.Server;
using Q4;
using Q4.GAME;
using Record = Q4.GAME.Record;

namespace Plumefrolic.Tests;

/// <summary>Bird points are calculated twice: by the game, which shows them, and by the server, which pays for them.</summary>
public sealed class RoundPayTests : WorldTest
{
    const uint FrontNine = 1010, FullRound = 1001;

    public RoundPayTests() => GameProgram.OpenContent(TextWriter.Null);

    public override void Dispose()
    {
        // The base class is taken down first, while the content is still loaded.
        base.Dispose();
        Assets.Clear();
    }

    [Fact]
    public void The_server_pays_all_that_the_result_shows()
    {
        Assert.True(CTerrain.Instance.StartStage(FrontNine, 1));
        CStage stage = CTerrain.Instance.mCurStage;
        var round = new RoundingRecord { mSkillGetCount = 2, mSkillUseCount = 1, mLongestTeeShotCount = 3 };
        (byte Par, byte Strokes)[] holes = [(3, 1), (5, 2), (5, 3), (4, 3), (4, 4), (4, 5), (4, 4), (4, 4), (4, 4)];
        for (byte hole = 1; hole <= holes.Length; hole++)
        {
            (byte par, byte strokes) = holes[hole - 1];
            // The holes differ so that many kinds of points take part: hole 1 is a hole-in-one at
            // -2, hole 2 a chip-in at -3, and hole 6 is one over par. Fairway hits fall on the
            // five odd holes, and greens on the four even ones.
            round.mRecords.PushHoleRecord(new Record
            {
                mHole = hole, mPar = par, mShotCount = strokes, mScore = (sbyte)(strokes - par), mHoleOut = true, mHoleInOne = strokes == 1,
                mPerfectCount = 1, mShuttle1 = 1, mFairwayOnCnt = (byte)(hole % 2), mGreenOnCnt = (byte)(hole % 2 == 0 ? 1 : 0),
                mApproach3 = (byte)(hole == 4 ? 1 : 0), mPutt5 = (byte)(hole == 5 ? 1 : 0), mChipIn = strokes == 2,
                mChipInCnt = (byte)(strokes == 2 ? 1 : 0),
            });
        }
        var result = new SINGLE_GAME_RESULT_PACKET_PARAMS();
        result.singleGameResult.scoreInfo = RoomManager.MakeScoreInfo(round, stage);
        var earned = RoundBirdPoints.FromRound(round, stage, hasGivenUp: false);
        Assert.Equal(earned.Total, new RoundPay().ComputePoints(result, new RoundBonus()));
        var bonus = new RoundBonus();
        // 20 means per cent here, hence the fifth that is expected below. The division drops the
        // remainder: 103 earned points would bring a bonus of 20. The bonus is reported separately
        // and must not change the total.
        bonus.Add(eABILITY_EFFECT.BIRDPOINT, 20);
        RoundBirdPoints paid = earned.WithPaidPoints(new RoundPay().ComputePoints(result, bonus));
        Assert.Equal((earned.Total, earned.Total / 5), (paid.Total, paid.Bonus));
    }

    /// <summary>
    /// A kind that the game doesn't know would be paid, but not shown. The game has several rows of points; the server uses one for all.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(101)]
    public void Game_and_server_know_the_same_kinds_of_good_shots(uint row)
    {
        // The ability's points have no fixed value to compare, and TYPE_MAX only marks the end of
        // the list.
        IEnumerable<eSHOT_COMPENSATION> kinds = Enum.GetValues<eSHOT_COMPENSATION>()
            .Except([eSHOT_COMPENSATION.BIRDPOINT_ABILITY, eSHOT_COMPENSATION.TYPE_MAX]);
        Assert.All(kinds, kind => Assert.Equal(StrokePay.PointsFor(kind), InGameDataManager.Instance.GetShotResultPoint(row, kind)));
        // The texts need an entry for each number below TYPE_MAX, including the ability left out
        // above, so a new kind also needs a new text.
        Assert.Equal((int)eSHOT_COMPENSATION.TYPE_MAX, pv.CConst.GPSHOTRESULTTEXT.Length);
    }

    /// <summary>The sheet has no scores for its second half, where they follow from the strokes.</summary>
    [Fact]
    public void A_full_round_is_paid_on_all_holes()
    {
        Assert.True(CTerrain.Instance.StartStage(FullRound, 1));
        CStage stage = CTerrain.Instance.mCurStage;
        int[] scores = [1, 0, -1, 0, 2, 0, 0, 0, 0, 0, -1, 0, 1, -2, 0, 5, 0, 0];
        var round = new RoundingRecord();
        var result = new SINGLE_GAME_RESULT_PACKET_PARAMS();
        for (byte hole = 1; hole <= scores.Length; hole++)
        {
            int par = stage.GetHoleByIndex(hole)!.mPar, strokes = par + scores[hole - 1];
            round.mRecords.PushHoleRecord(new Record
            {
                mHole = hole, mPar = (byte)par, mShotCount = (byte)strokes, mScore = (sbyte)scores[hole - 1], mHoleOut = true,
                mHoleInOne = strokes == 1,
                mPerfectCount = (byte)strokes, mFairwayOnCnt = 1,
            });
            result.holeInfo.Add(new HOLEINFO { courseId = (int)stage.GetHoleIDByIndex(hole) });
            // Only the number of shots matters, so they stay empty. On a par 4, the -2 of hole 14
            // becomes two shots, from which the same -2 must be found again.
            result.holePlayInfos.Add([.. Enumerable.Range(0, strokes).Select(static _ => new SHOT_INFO_SINGLE_GAME())]);
        }
        SCOREINFO scoreInfo = result.singleGameResult.scoreInfo = RoomManager.MakeScoreInfo(round, stage);
        // Must come before both comparisons, since it fills in the scores that the sheet lacks.
        RoundPay.Complete(result, isFullRound: true);
        Assert.Equal(scores, scoreInfo.score);
        Assert.Equal(RoundBirdPoints.FromRound(round, stage, hasGivenUp: false).Total,
            new RoundPay().ComputePoints(result, new RoundBonus()));
    }

    [Fact]
    public void A_play_off_after_nine_holes_is_paid_for_its_shots_but_not_for_its_score()
    {
        var result = new SINGLE_GAME_RESULT_PACKET_PARAMS();
        // Ten holes, one more than half a round, so the last is the play-off.
        for (int hole = 0; hole < 10; hole++)
        {
            result.holeInfo.Add(new HOLEINFO { courseId = 1010301 });
            result.holePlayInfos.Add([.. Enumerable.Range(0, 3).Select(static _ => new SHOT_INFO_SINGLE_GAME())]);
        }
        SCOREINFO scoreInfo = result.singleGameResult.scoreInfo;
        int pointsBefore = new RoundPay().ComputePoints(result, new RoundBonus());
        // Ten holes of three shots make 30, so the play-off's shots are included; nine holes would
        // only give 27. The score info belongs to the result, so the change is seen by the calls
        // below.
        scoreInfo.perfectShotCnt = 30;
        RoundPay.Complete(result, isFullRound: false);
        Assert.Equal(pointsBefore + 30 * StrokePay.PointsFor(eSHOT_COMPENSATION.PERFECTSHOT),
            new RoundPay().ComputePoints(result, new RoundBonus()));
    }

    /// <summary>The last stroke of a hole that is given up isn't recorded, and a play-off has no score.</summary>
    [Theory]
    [InlineData(eTERRAIN_TYPE.FAIRWAY, false, 8, 2)]
    [InlineData(eTERRAIN_TYPE.FAIRWAY, false, 9, 0)]
    [InlineData(eTERRAIN_TYPE.HOLE, false, 3, 3)]
    [InlineData(eTERRAIN_TYPE.HOLE, true, 1, 2)]
    public void No_stroke_shows_points_missing_from_the_result(eTERRAIN_TYPE lie, bool isPlayOff, int stroke, int expectedKinds)
    {
        Assert.True(CTerrain.Instance.StartStageInMultiPlay(new ROOM_INFO
        {
            mode = eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH, stageIdx = (int)FrontNine, holeCount = 1,
            courseHoleIds = [1010301, 1010401, 0, 0, 0, 0, 0, 0, 0, 0],
        }));
        // The room has one regular hole, and the second id serves as the extra hole. It is added
        // in all cases, but only the play-off case starts it.
        CTerrain.Instance.mCurStage.StartExtraHole();
        CTerrain.Instance.StartHole((byte)(isPlayOff ? 2 : 1));
        var notice = new sGAME_NOT_GAME_SHOT2 { shotInfo = new SHOT_INFO_EX { endAreaType = (sbyte)lie } };
        // With a par of 4, double par is exceeded from stroke 9 on: stroke 8 still earns two
        // kinds, and stroke 9 none.
        BirdPoints.Award(new ShotResult
        {
            Notice = notice, Record = new ShotRecord(), Par = 4, StrokeCount = stroke, IsDoublePar = stroke > 8,
        });
        // This counts the kinds of points in the notice, not the points themselves.
        Assert.Equal(expectedKinds, notice.birdPointCnt);
    }
}
