/*
 * Checks that the near-pin game follows changes made after its season data has arrived: another
 * unit of length, or a later date. Both tests hand the season to MinigameManager themselves; one
 * then reads texts from the open menu, the other the state of the game's ticker node.
 */
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>The season of the near-pin game.</summary>
public sealed class NearPinMenuTests : ConnectedLobbyTest
{
    /// <summary>The player can change the unit in the options, which open over the menu.</summary>
    [Fact]
    public void Distances_follow_a_change_from_yards_to_metres()
    {
        GameOptionManager.Instance.EnableUnitMeter = false;
        MinigameManager.Instance.SetMinigameInfo(new MINI_GAME_INFO { periodKey = 260302, ruleId = 1, bestScore = 10_000 });
        UIWindowManager.Instance!.RunMenuChange(new MenuChange(eMENU_MODE.MINIGAME_MODE));
        pilot.WaitUntil("the season is there", static () => UIWindowManager.Instance.GetMenu<UIMinigame>() is not null);
        MinigameManager.Instance.SetMinigameRankList([new MinigameRankInfo { teamName = "Wrens", bestScore = 5000 }]);
        // The menu has already been filled in with the other unit, so its texts must change
        // without being reopened. A score of 10_000 then reads "10.000 m".
        GameOptionManager.Instance.EnableUnitMeter = true;
        UIMinigame menu = UIWindowManager.Instance.GetMenu<UIMinigame>()!;
        Assert.Equal(("10.000 m", "to 3 m", "5.000 m"),
            (menu.m_myBestRecord.text, menu.m_rewardSlots[0].m_textRecordRangeMax.text, menu.m_rankingSlots[0].m_bestRecord.text));
    }

    [Theory]
    [InlineData(4, 23, eTickerType.NONE)]
    [InlineData(5, 0, eTickerType.RED)]
    [InlineData(9, 0, eTickerType.RED)]
    public void A_player_past_midnight_is_told_of_the_new_days_free_rounds(int day, int hour, eTickerType expected)
    {
        LoginData.Instance.teamName = "Larks";
        MinigameManager.Instance.SetMinigameInfo(new MINI_GAME_INFO
        {
            periodKey = 260302, ruleId = 1, freePlayedCount = 3, lastFreePlayDate = new DateTime(2026, 3, 4).DBTIMESTAMP(),
        });
        // The last free round was on 4 March, so 23:00 that day gives no mark, while 00:00 on 5
        // March already does.
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2026, 3, day, hour, 0, 0).DBTIMESTAMP());
        Assert.Equal(expected, TickerModel.Instance.GetNode("MinigameMode"));
    }
}
