using NetMessage;
using Q4;
using Q4.GAME;

namespace Plumefrolic.Tests;

/// <summary>What the game knows about its tricks when one day follows another.</summary>
public sealed class TrickDayTests : ConnectedLobbyTest
{
    static LearningModeManager Tricks => LearningModeManager.Instance;

    static void SetServerTime(DateTime time) => TimeManager.Instance.SetStartTimeAsLogin(time.DBTIMESTAMP());

    [Fact]
    public void A_day_has_its_own_tries_and_no_trick_outlasts_it()
    {
        DateTime noon = new(2026, 2, 2, 12, 0, 0);
        SetServerTime(noon);
        LearningModeTable nearPinTrick = Tricks.GetLearningModeTable(1)!;
        Tricks.SetLearningModeInfo(
            [new LEARNING_MODE_INFO { groupId = 1, modeLevel = 1, currentEntryCnt = 1, lastPlayedDate = noon.DBTIMESTAMP() }]);
        Tricks.SelectLevel(nearPinTrick, Tricks.GetLearningModeGameTables(nearPinTrick)[0]);
        Assert.Equal(1, Tricks.GetLearningModeInfo(nearPinTrick).currentEntryCnt);

        SetServerTime(noon.AddDays(1));
        Assert.Equal(2, Tricks.GetLearningModeInfo(nearPinTrick).currentEntryCnt);
        Assert.False(PlayQuestManager.Instance.StartIngame(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING).IsSent);
    }

    /// <summary>The 11th is the last day with double rewards.</summary>
    [Theory]
    [InlineData(11, 2f)]
    [InlineData(12, 0f)]
    public void A_tricks_result_marks_the_bonuses_active_when_it_began(int day, float expectedMultiplier)
    {
        LearningModeTable weekendTrick = Tricks.GetLearningModeTable(3)!;
        SetServerTime(new DateTime(2026, 7, day, 23, 55, 0));
        Tricks.SelectLevel(weekendTrick, Tricks.GetLearningModeGameTables(weekendTrick)[0]);
        SingleRoundingSave.Instance.SetSingleGameStart(
            new sGAME_ANS_SINGLE_GAME_START { playTime = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP() });
        SetServerTime(new DateTime(2026, 7, day + 1, 0, 5, 0));
        Assert.Equal(expectedMultiplier, Tricks.GetLearningModeRewardEventMultiply(new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD }));
    }

    /// <summary>The 10th and 11th bring double rewards. The 9th of January 2026 is a Friday, the 11th of June a Thursday.</summary>
    [Theory]
    [InlineData(1, 9, 2f)]
    [InlineData(1, 11, 2f)]
    [InlineData(6, 11, 0f)]
    public void A_closed_trick_promises_the_rewards_of_its_opening_day(int month, int day, float expectedMultiplier)
    {
        SetServerTime(new DateTime(2026, month, day, 12, 0, 0));
        LearningModeTable weekendTrick = Tricks.GetLearningModeTable(3)!;
        LearningModeRewardTable bestReward =
            Tricks.GetLearningModeRewardTable(Tricks.GetLearningModeGameRuleTables(Tricks.GetLearningModeGameTables(weekendTrick)[0])[^1])!;
        Assert.Equal(expectedMultiplier, Tricks.GetLearningModeRewardEventMultiply(weekendTrick, bestReward, eITEM_TYPE.GOLD, 0));
    }

    /// <summary>A whole hole would be too far for any golfer.</summary>
    [Fact]
    public void A_nine_hole_trick_asks_for_its_tasks_recommended_drive()
    {
        LearningModeTable nineHoleTrick = Tricks.GetLearningModeTable(2)!;
        LearningModeGameTable level = Tricks.GetLearningModeGameTables(nineHoleTrick)[0];
        UIWindowManager.Instance!.ShowPopupPlayQuestMainPopup(nineHoleTrick, level);
        int recommendedDistance = PlayQuestManager.Instance.CurrentPlayQuest.GetMainMissionData(isCleared: false)!.recommandedDistance;
        Assert.Equal(CTextData.GetTextFormat("PLAY_QUEST_DRIVE", CUnitManager.Instance.GetDistanceString(recommendedDistance)),
            UIWindowManager.Instance!.GetPopup<UI_PlayQuestMainPopup>()!.recommandedDistance.text);
    }
}
