using NetMessage;
using Q4;
using Q4.GAME;

namespace Plumefrolic.Tests;

/// <summary>What a game knows of its tricks while one day of them follows the other.</summary>
public sealed class TrickDayTests : ConnectedLobby
{
    static LearningModeManager Tricks => LearningModeManager.Instance;

    static void TurnClock(DateTime time) => TimeManager.Instance.SetStartTimeAsLogin(time.DBTIMESTAMP());

    [Fact]
    public void A_day_has_its_own_tries_and_no_trick_outlasts_it()
    {
        DateTime noon = new(2026, 2, 2, 12, 0, 0);
        TurnClock(noon);
        LearningModeTable pins = Tricks.GetLearningModeTable(1)!;
        Tricks.SetLearningModeInfo(
            [new LEARNING_MODE_INFO { groupId = 1, modeLevel = 1, currentEntryCnt = 1, lastPlayedDate = noon.DBTIMESTAMP() }]);
        Tricks.Choose(pins, Tricks.GetLearningModeGameTables(pins)[0]);
        Assert.Equal(1, Tricks.GetLearningModeInfo(pins).currentEntryCnt);

        TurnClock(noon.AddDays(1));
        Assert.Equal(2, Tricks.GetLearningModeInfo(pins).currentEntryCnt);
        Assert.False(PlayQuestManager.Instance.StartIngame(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING).IsSent);
    }

    /// <summary>The 11th is the last day with twice as much.</summary>
    [Theory]
    [InlineData(11, 2f)]
    [InlineData(12, 0f)]
    public void The_result_of_a_trick_marks_what_there_was_more_of_when_it_was_begun(int day, float more)
    {
        LearningModeTable weekend = Tricks.GetLearningModeTable(3)!;
        TurnClock(new DateTime(2026, 7, day, 23, 55, 0));
        Tricks.Choose(weekend, Tricks.GetLearningModeGameTables(weekend)[0]);
        SingleRoundingSave.Instance.SetSingleGameStart(
            new sGAME_ANS_SINGLE_GAME_START { playTime = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP() });
        TurnClock(new DateTime(2026, 7, day + 1, 0, 5, 0));
        Assert.Equal(more, Tricks.GetLearningModeRewardEventMultiply(new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD }));
    }

    /// <summary>The 10th and 11th bring twice as much. The 9th of January 2026 is a Friday, the 11th of June a Thursday.</summary>
    [Theory]
    [InlineData(1, 9, 2f)]
    [InlineData(1, 11, 2f)]
    [InlineData(6, 11, 0f)]
    public void A_closed_trick_promises_what_it_brings_when_it_opens(int month, int day, float more)
    {
        TurnClock(new DateTime(2026, month, day, 12, 0, 0));
        LearningModeTable weekend = Tricks.GetLearningModeTable(3)!;
        LearningModeRewardTable best =
            Tricks.GetLearningModeRewardTable(Tricks.GetLearningModeGameRuleTables(Tricks.GetLearningModeGameTables(weekend)[0])[^1])!;
        Assert.Equal(more, Tricks.GetLearningModeRewardEventMultiply(weekend, best, eITEM_TYPE.GOLD, 0));
    }

    /// <summary>A whole hole would be too far for anybody.</summary>
    [Fact]
    public void A_trick_over_nine_holes_wants_the_drive_that_its_task_recommends()
    {
        LearningModeTable holes = Tricks.GetLearningModeTable(2)!;
        LearningModeGameTable level = Tricks.GetLearningModeGameTables(holes)[0];
        UIWindowManager.Instance!.ShowPopupPlayQuestMainPopup(holes, level);
        int recommended = PlayQuestManager.Instance.CurrentPlayQuest.GetMainMissionData(isCleared: false)!.recommandedDistance;
        Assert.Equal(CTextData.GetTextFormat("PLAY_QUEST_DRIVE", CUnitManager.Instance.GetDistanceString(recommended)),
            UIWindowManager.Instance!.GetPopup<UI_PlayQuestMainPopup>()!.recommandedDistance.text);
    }
}
