using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class MenuTests : WidgetTest
{
    /// <summary>After a round the lobby opens where the player had begun it.</summary>
    [Theory]
    [InlineData(eNETWORK_TYPE.SINGLE, eGAME_RULE.STROKE, eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR, false, eMENU_MODE.TOUR_MODE)]
    [InlineData(eNETWORK_TYPE.SINGLE, eGAME_RULE.STROKE, eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE, false, eMENU_MODE.LOBBY)]
    [InlineData(eNETWORK_TYPE.SINGLE, eGAME_RULE.STROKE, eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE, true, eMENU_MODE.TUTORIAL_TIP_MODE)]
    [InlineData(eNETWORK_TYPE.MULTI, eGAME_RULE.MATCH, default(eSINGLE_GAME_MODE), false, eMENU_MODE.MATCH_MODE)]
    public void The_way_back_from_a_round(eNETWORK_TYPE network, eGAME_RULE rule, eSINGLE_GAME_MODE mode, bool tips, eMENU_MODE menu)
    {
        Windows.SetMenuStackForGameMode(rule, network, mode, default, tips, isFriendlyMatch: false, isEventModeLobby: false);
        Assert.Equal(menu, Windows.PreviousMenuMode);

        Windows.MenuOverwrite = eMENU_MODE.GEAR;
        Windows.CheckDisposableMenu();
        Assert.Equal(eMENU_MODE.GEAR, Windows.PreviousMenuMode);
        Assert.Equal(eMENU_MODE.DEFAULT, Windows.MenuOverwrite);
    }

    [Fact]
    public void The_old_menu_closes_and_the_way_back_is_known()
    {
        UIMenuBase lobby = Open(eMENU_MODE.LOBBY);
        Assert.Equal(eMENU_MODE.LOBBY, Windows.CurrentMenu);
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        Assert.Same(lobby, Windows.CurrentMenuBase);
        Assert.Equal(eMENU_MODE.DEFAULT, Windows.UpperMenuMode);

        UIMenuBase round = Open(eMENU_MODE.IN_GAME);
        Assert.True(lobby == null);
        Assert.Equal(eMENU_MODE.LOBBY, Windows.PreviousMenuMode);
        Assert.Same(round, Windows.CurrentMenuBase);
    }

    static UIMenuBase Open(eMENU_MODE menu)
    {
        Windows.RunMenuChange([new(menu), new(null), new(false), new(false)]);
        return Windows.CurrentMenuBase!;
    }
}
