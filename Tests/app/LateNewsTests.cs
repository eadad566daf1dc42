/*
 * Checks that messages which come at a bad moment are kept and then shown one by one. An open
 * popup holds them back first, then a paused loop, and after both each must stay long enough to be
 * read.
 */
using Engine;
using Q4;

namespace Plumefrolic.Tests;

public sealed class LateNewsTests : ConnectedLobby
{
    static UIWindowManager Windows => UIWindowManager.Instance!;

    /// <summary>A toast takes the place of the one that shows: only the last would be read.</summary>
    [Fact]
    public void What_has_waited_together_is_read_one_after_the_other()
    {
        LoginData.Instance.teamName = "Larks";
        Windows.ChangeMenu(eMENU_MODE.MISSION);
        pilot.Until("the missions are there", static () => Windows.GetMenu<UI_Mission>() is not null);
        UIPopupBase open = Windows.ShowRewardPopup([])!;
        pilot.Seconds(2f);
        // One message is handed over directly and the other comes through the clan's notice, so
        // both ways must end in the same queue.
        LateNews.WhenFree("CLAN_LET_IN");
        ClanManager.OnNotCommunityReward([]);
        pilot.Step(5);
        Assert.Null(Windows.GetInstancePopup<UI_InstanceMsg>());
        // The pause begins before the popup closes, so there is no frame in which the messages
        // would be free to appear.
        Loop.Pause(true);
        open.OnClose();
        pilot.Seconds(3f);
        Assert.Null(Windows.GetInstancePopup<UI_InstanceMsg>()); // it would be gone when he looks again
        Loop.Pause(false);
        // The order is that of arrival. Each text must still be there a second after it appeared,
        // which fails if the next one replaces it too early.
        foreach (string text in (string[])["CLAN_LET_IN", "CLAN_MESSAGE_32"])
        {
            pilot.Until($"{text} is there", () => Windows.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text == CTextData.GetText(text), 5f);
            pilot.Seconds(1f);
            Assert.Equal(CTextData.GetText(text), Windows.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text);
        }
    }
}
