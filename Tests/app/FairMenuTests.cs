using System.Globalization;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>The games of a fair, for a player who has won the first two.</summary>
public sealed class FairMenuTests : ConnectedLobbyTest
{
    static readonly DateTime Now = new(2026, 3, 4, 12, 0, 0);

    static string FormatDate(int days) => Now.AddDays(days).ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);

    UI_EventModeStage OpenFair(int closesInDays)
    {
        TimeManager.Instance.SetStartTimeAsLogin(Now.DBTIMESTAMP());
        EventModeManager fairManager = EventModeManager.Instance;
        fairManager.SetSelectedTable(new EventModeScheduleTable
        {
            group_id = 100, time_open_ready = FormatDate(-9), time_open = FormatDate(-8), time_close_ready = FormatDate(closesInDays),
            time_close = FormatDate(9),
        });
        fairManager.SetLastClearStage([new EVENT_MODE_FULL_INFO { id = 101, clearedStage = 2 }]);
        UIWindowManager.Instance!.RunMenuChange(new MenuChange(eMENU_MODE.CAT_GRACE_STAGE));
        pilot.WaitUntil("the games are there", static () => UIWindowManager.Instance.GetMenu<UI_EventModeStage>() is not null);
        pilot.WaitSeconds(1f);
        return UIWindowManager.Instance.GetMenu<UI_EventModeStage>()!;
    }

    [Theory]
    [InlineData(5, "Done, Done, Play, After game 3")]
    [InlineData(-1, "Closed, Closed, Closed, Closed")]
    public void A_game_shows_whether_it_can_be_played(int closesInDays, string expectedStates)
    {
        UI_EventModeStage menu = OpenFair(closesInDays);
        Assert.Equal(expectedStates, string.Join(", ", menu.m_ScrollView.Object.GetAllInChildren<UI_EventModeStageItem>()
            .OrderBy(static game => game.stageNumber.text).Take(4)
            .Select(static game => game.progressDone?.Active == true
                ? "Done" : game.progressWill?.Active == true ? game.m_After!.text : "Play")));
    }

    [Fact]
    public void Tokens_show_where_they_can_be_spent()
    {
        UIMiniTooltipLauncher tokenTooltip = OpenFair(closesInDays: 5).m_imgSaleMoneyType.Object.Get<UIMiniTooltipLauncher>()!;
        Assert.Contains(CTextData.GetText("TICKET_EVENT_DESC"), tokenTooltip.tooltipUpdateText!());
    }

    [Theory]
    [InlineData(1101, false)]
    [InlineData(1106, true)]
    public void A_task_without_wind_announces_none(int taskId, bool isCalm)
    {
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ShowPopupPlayQuestMainPopup(taskId, eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI);
        Assert.Equal(isCalm, windows.GetPopup<UI_PlayQuestStagePopup>()!.wind.text == CTextData.GetText("HUD_CALM"));
    }

    /// <summary>Two fairs are open at a time.</summary>
    [Theory]
    [InlineData(eMENU_MODE.CAT_GRACE_MAIN)]
    [InlineData(eMENU_MODE.MIDDLE_AGES_MAIN)]
    public void A_player_sent_to_the_fair_may_choose_any(eMENU_MODE fair)
    {
        LoginData.Instance.teamName = "Larks";
        MissionManager.Instance.SetChallengeMissions([], []);
        UIWindowManager.Instance!.RunMenuChange(new MenuChange(fair));
        pilot.WaitUntil("the visit counts", () => logLines.Contains($"{eSERVER_GAME_REQ.GAME_REQ_MISSION_APPROACH_PROGRESS}"));
    }

    [Fact]
    public void Returning_to_a_fair_that_no_longer_exists_leads_to_the_lobby()
    {
        UIWindowManager windows = UIWindowManager.Instance!;
        Assert.Null(EventModeManager.Instance.GetScheduleTable(eMENU_MODE.PICNIC_STAGE));
        windows.RunMenuChange(new MenuChange(eMENU_MODE.ALBUM));
        pilot.WaitUntil("the album is open", () => windows.CurrentMenu == eMENU_MODE.ALBUM);
        windows.ChangeMenu(eMENU_MODE.PICNIC_STAGE, isPrevious: true);
        pilot.WaitUntil("the lobby is open", () => windows.CurrentMenu == eMENU_MODE.LOBBY, 5f);
    }
}
