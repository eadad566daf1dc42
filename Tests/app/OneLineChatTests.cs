using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>The newest line of the chat beside its button in the lobby.</summary>
public sealed class OneLineChatTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    [Fact]
    public void A_line_stays_for_four_seconds_after_the_last_word_and_then_slides_away()
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        SceneObject plate = SceneObject.Find("OneLineChat")!.Get<UI_OneLineChat>()!.m_Plate.Object;
        for (int i = 0; i < 2; i++) // the second time, it must be fully visible again
        {
            Say("Hello!");
            pilot.Seconds(3f);
            Say("Anybody here?");
            pilot.Seconds(3f);
            Assert.Equal((true, 1f), (plate.Active, plate.Get<UIGroup>()!.Alpha));
            pilot.Seconds(2f);
            Assert.False(plate.Active);
        }
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.GACHA);
        pilot.Until("the shop is open", static () => UIWindowManager.Instance!.CurrentMenu == eMENU_MODE.GACHA);
        pilot.Seconds(1f);
        Say("What do you buy?");
        pilot.Seconds(1f);
        SceneObject title = SceneObject.Find("OneLineTitle")!.Get<UI_OneLineChat>()!.m_Plate.Object;
        Assert.Equal((false, true), (plate.Active, title.Active)); // the money stays visible
        UIWindowManager.Instance.ShowMissionCompletePopup(new CChallengeMissionInfo());
        pilot.Seconds(1f);
        Say("Anything nice?");
        pilot.Seconds(1f);
        Assert.False(title.Active); // nothing must be visible behind the notice

        static void Say(string words) =>
            ChatManager.Instance.InsertList($$"""{"user_name":"Wrens","user_uid":"7","chat_type":0,"chat_mode":0,"msg":"{{words}}"}""",
                CHAT_CONTENT.CHANNEL);
    }
}
