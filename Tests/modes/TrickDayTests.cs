using NetMessage;
using Q4;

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
        Tricks.SetLearningModeInfo([new LEARNING_MODE_INFO { groupId = 1, modeLevel = 1, currentEntryCnt = 1, lastPlayedDate = noon.DBTIMESTAMP() }]);
        Tricks.Choose(pins, Tricks.GetLearningModeGameTables(pins)[0]);
        Assert.Equal(1, Tricks.GetLearningModeInfo(pins).currentEntryCnt);

        TurnClock(noon.AddDays(1));
        Assert.Equal(2, Tricks.GetLearningModeInfo(pins).currentEntryCnt);
        Assert.False(PlayQuestManager.Instance.StartIngame(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING).IsSent);
    }
}
