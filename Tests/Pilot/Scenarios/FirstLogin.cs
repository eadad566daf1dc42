using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Comes as a new player, picks a leader, names the team and enters the lobby; then starts anew and is known.</summary>
sealed class FirstLogin : Scenario
{
    public override string Name => "login";

    public override string Summary => "a new player's first way to the lobby, and the second";

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        pilot.Start("Title");
        TeeOff(pilot, "login");
        pilot.Until("the golfers wait", static () => SceneObject.Find("PickD03") is not null);
        pilot.Seconds(1f);
        pilot.Tap("PickD03");
        pilot.Seconds(1f);
        pilot.Picture("leader");
        pilot.Tap("OnClickConfirm");
        pilot.Until("the team wants a name", static () => SceneObject.Find("TeamName") is not null);
        pilot.Seconds(0.5f);
        SceneObject.Find("TeamName")!.Get<InputField>()!.Content = "Larks";
        pilot.Step();
        pilot.Picture("name");
        pilot.Tap("UIPopup_TeamNameSetting/OnClickConfirm");
        EnterLobby(pilot);
        pilot.Picture("lobby");

        pilot.Quit();
        double start = pilot.RealSeconds;
        pilot.Start("Title");
        TeeOff(pilot, "again");
        EnterLobby(pilot);
        double seconds = pilot.RealSeconds - start;
        if (LoginData.Instance.teamName != "Larks" || CharacterSlotManager.Instance.m_leaderCharacter != eCHAR_TYPE.D03)
            throw new PilotFault("The second login finds another team.");
        return $"known again and in the lobby after {seconds:0.0} s";
    }

    static void TeeOff(GamePilot pilot, string picture)
    {
        pilot.Until("the platform knows the player", static () => LoginData.Instance.isVexaAuth && UI_Login.Instance is { } login && login.m_btnLogin.Active);
        pilot.Seconds(0.5f);
        pilot.Picture(picture);
        pilot.Tap("TeeOff");
    }

    static void EnterLobby(GamePilot pilot) =>
        pilot.Until("the lobby is open", static () => CSceneMgr.Instance.CurrentScene is SceneDemo { IsLoadCompleted: true });
}
