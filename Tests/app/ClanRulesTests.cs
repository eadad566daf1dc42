using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class ClanRulesTests : ConnectedLobby
{
    /// <summary>The web tells the clan's rules a moment after the tab has opened.</summary>
    [Fact]
    public void What_a_leader_writes_just_now_stays_when_the_rules_are_told()
    {
        LoginData.Instance.playerID = 7;
        ClanManager clans = ClanManager.Instance;
        clans.InitClan(1, [new CLUB_MEMBER { vexaKey = 7, position = (byte)eCLUB_POSITION.MASTER }]);
        clans.ConvertClanInfo(1, score: 0, new CLUB_MAIN_INFO { joinScore = 40 });
        UIWindowManager.Instance!.RunMenuChange(new MenuChange(eMENU_MODE.CLAN));
        pilot.Until("the clan's menu is open", static () => UIWindowManager.Instance.GetMenu<UI_Clan>() is not null);
        UI_Clan menu = UIWindowManager.Instance.GetMenu<UI_Clan>()!;
        menu.SetTab(TAB_DEFINE.Option);
        UI_ClanOption rules = menu.Object.GetAllBelow<UI_ClanOption>(hidden: true).Single();
        Assert.Equal("40", rules.joinScoreInput.Content);
        foreach (Q4InputField field in (Q4InputField[])[rules.joinScoreInput, rules.introductionInput])
        {
            field.OnSelected();
            field.Content = "15";
            menu.SetTab(TAB_DEFINE.Option);
            Assert.Equal("15", field.Content);
        }
    }
}
