using Engine;
using Q4;

namespace Plumefrolic.Tests;

public sealed class DeferredNotificationTests : ConnectedLobbyTest
{
    static UIWindowManager Windows => UIWindowManager.Instance!;

    /// <summary>A new toast replaces the visible one, so that only the last would be read.</summary>
    [Fact]
    public void News_that_waited_together_are_shown_one_by_one()
    {
        LoginData.Instance.teamName = "Larks";
        Windows.ChangeMenu(eMENU_MODE.MISSION);
        pilot.WaitUntil("the missions are there", static () => Windows.GetMenu<UI_Mission>() is not null);
        UIPopupBase rewardPopup = Windows.ShowRewardPopup([])!;
        pilot.WaitSeconds(2f);
        DeferredNotifications.ShowWhenIdle("CLAN_LET_IN");
        ClanManager.OnNotCommunityReward([]);
        pilot.Step(5);
        Assert.Null(Windows.GetInstancePopup<UI_InstanceMsg>());
        Loop.Pause(true);
        rewardPopup.OnClose();
        pilot.WaitSeconds(3f);
        Assert.Null(Windows.GetInstancePopup<UI_InstanceMsg>()); // it would be gone when the player looks again
        Loop.Pause(false);
        foreach (string text in (string[])["CLAN_LET_IN", "CLAN_MESSAGE_32"])
        {
            pilot.WaitUntil($"{text} is there", () => Windows.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text == CTextData.GetText(text),
                5f);
            pilot.WaitSeconds(1f);
            Assert.Equal(CTextData.GetText(text), Windows.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text);
        }
    }
}
