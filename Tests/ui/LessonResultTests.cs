using NetMessage;
using Record = Q4.GAME.Record;

namespace Plumefrolic.Tests;

/// <summary>How lessons end.</summary>
public sealed class LessonResultTests : GolferTest
{
    static RoomManager Room => RoomManager.Instance;

    UIRoundResultLearning ShowResult()
    {
        Room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING;
        var result = (UIRoundResultLearning)UIWindowManager.Instance!.ShowLearningResult()!;
        result.Init();
        result.StartUI();
        result.OnClickSkipAnimation();
        Pilot.WaitUntil("the exit buttons are shown", () => result.uiRoundResultComplete.Object.Active, 10f);
        return result;
    }

    [Theory]
    [InlineData(1f, 3)]
    [InlineData(3f, 2)]
    [InlineData(40f, 0)]
    public void Closer_balls_keep_more_stars(float distance, int stars)
    {
        Room.SetGameRule(eGAME_RULE.NEARPIN);
        LearningModeManager.Instance.CurrentGrades = [new() { Max = 30 }, new() { Max = 6 }, new() { Max = 12 }];
        for (int ball = 1; ball <= 3; ball++) MinigameManager.Instance.SetRemainDistanceListAsShotNumber(ball, distance);
        MinigameManager.Instance.TotalDistance = 3 * distance;
        UIRoundResultLearning_NearPin resultPanel = ShowResult().m_NearPinResult;
        Assert.Equal(stars, resultPanel.m_Star.Count(static star => star.m_Star.Active));
        Assert.Equal(UIMinigameDistanceInfo.FormatDistance(CUnitManager.Instance.GetDistance(3 * distance)),
            resultPanel.m_TotalDistance.Content);
    }

    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(3, 2, 2)]
    [InlineData(9, 9, 3)]
    public void One_golfer_celebrates_for_each_hole_that_was_good_enough(int playedHoles, int passedHoles, int happyGolfers)
    {
        Room.SetGameRule(eGAME_RULE.STROKE_TAG_HOLE_CUT, eSCORE.SCORE_PAR);
        for (int hole = 1; hole <= playedHoles; hole++)
            Room.m_tMyPlayer.mRoundingRecords.mRecords.PushHoleRecord(
                new Record { mHole = (byte)hole, mPar = 4, mShotCount = (byte)(hole <= passedHoles ? 4 : 6), mHoleOut = true });
        UIRoundResultLearning_CutOut resultPanel = ShowResult().m_CutOutResult;
        Assert.Equal(happyGolfers, resultPanel.m_Cells.TakeWhile(static cell => cell.m_SuccessObj.Active).Count());
        Assert.Equal(3 - happyGolfers, resultPanel.m_Cells.Count(static cell => cell.m_FailedObj.Active));
    }

    /// <summary>The server pays for the good shots first, then for the grade.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(6, 0)]
    [InlineData(0, 120)]
    public void Only_a_lesson_without_rewards_says_so(int goldForShots, int goldForGrade)
    {
        Room.SetGameRule(eGAME_RULE.NEARPIN);
        UIRoundResultLearning result = ShowResult();
        result.ReceiveRewardItemData(CreateGold(goldForShots), []);
        result.SetRewardItems([CreateGold(goldForGrade)], []);
        Assert.Equal(goldForShots + goldForGrade == 0, result.m_EmptyText.Active);

        static List<ITEM_INFO> CreateGold(int count) => count == 0 ? [] : [new() { itemType = (byte)eITEM_TYPE.GOLD, itemCount = count }];
    }
}
