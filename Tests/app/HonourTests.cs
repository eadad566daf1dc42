using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using Q4;
using vexa;

namespace Plumefrolic.Tests;

public sealed class HonourTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    [Fact]
    public void What_the_server_has_never_heard_of_is_made_up_for()
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        GooglePGSAchievementData pars = VexaSocialManager.Instance.Achievements[NAME_KEY.THIS_IS_BASIC];
        string counted = $"{pars.strPID}_{LoginData.Instance.playerID}";
        Settings.Current.Set(counted, 3); // without a network
        LookAtWall();
        Settings.Current.Delete(counted);
        LookAtWall();
        Assert.Equal(3, Settings.Current.GetInt(counted)); // or they would be won again
        Assert.Empty(pilot.Errors);
    }

    void LookAtWall()
    {
        ProviderGoogle.showAchievements(static _ => { });
        pilot.Until("three pars are honoured", static () => SceneObject.Find("UIPopupAchievements")?.GetBelow<UIAchievement>()?.m_Steps.text == "3/10");
        WaitForServer(); // its answer
        WaitForServer(); // what it is told then
        UIWindowManager.Instance!.GetPopup<UIPopupAchievements>()!.OnClose();
        pilot.Seconds(0.5f);
    }

    /// <summary>Questions are answered in their order.</summary>
    void WaitForServer()
    {
        bool isAnswered = false;
        WebManager.Instance.GAME_REQ_PRIDES(_ => isAnswered = true);
        pilot.Until("the server has answered", () => isAnswered);
    }
}
