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
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        SceneObject linePlate = SceneObject.Find("OneLineChat")!.Get<UI_OneLineChat>()!.m_Plate.Object;
        for (int i = 0; i < 2; i++) // the second time, it must be fully visible again
        {
            ReceiveLine("Hello!");
            pilot.WaitSeconds(3f);
            ReceiveLine("Anybody here?");
            pilot.WaitSeconds(3f);
            Assert.Equal((true, 1f), (linePlate.Active, linePlate.Get<UIGroup>()!.Alpha));
            pilot.WaitSeconds(2f);
            Assert.False(linePlate.Active);
        }
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.GACHA);
        pilot.WaitUntil("the shop is open", static () => UIWindowManager.Instance!.CurrentMenu == eMENU_MODE.GACHA);
        pilot.WaitSeconds(1f);
        ReceiveLine("What do you buy?");
        pilot.WaitSeconds(1f);
        SceneObject titlePlate = SceneObject.Find("OneLineTitle")!.Get<UI_OneLineChat>()!.m_Plate.Object;
        Assert.Equal((false, true), (linePlate.Active, titlePlate.Active)); // the money stays visible
        UIWindowManager.Instance.ShowMissionCompletePopup(new CChallengeMissionInfo());
        pilot.WaitSeconds(1f);
        ReceiveLine("Anything nice?");
        pilot.WaitSeconds(1f);
        Assert.False(titlePlate.Active); // nothing must be visible behind the notice

        static void ReceiveLine(string text) =>
            ChatManager.Instance.InsertList($$"""{"user_name":"Wrens","user_uid":"7","chat_type":0,"chat_mode":0,"msg":"{{text}}"}""",
                CHAT_CONTENT.CHANNEL);
    }
}
