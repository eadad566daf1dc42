using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>A player gives up the team and starts over.</summary>
sealed class StartOver : Scenario
{
    public override string Name => "anew";

    public override string Summary => "a player deletes the team and starts over";

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D03, "Larks");
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickOption");
        pilot.WaitSeconds(1f);
        pilot.Tap("TabAccount");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("account");
        pilot.Tap("OnClickAcountReset");
        pilot.WaitSeconds(1f);
        SceneObject.Find("ResetWord")!.Get<InputField>()!.Content = ResetWord.Word.ToLowerInvariant();
        pilot.Step();
        pilot.TakePicture("word");
        pilot.Tap("UIPopupOption_Account/OnClickConfirm");
        pilot.WaitUntil("a new leader can be chosen", static () => CSceneMgr.Instance.CurrentScene is SceneLeaderSelect
            && SceneObject.Find("PickD01") is not null);
        pilot.WaitSeconds(2f);
        pilot.TakePicture("again");
        return LoginData.Instance.teamName == "" ? "a new player" : throw new PilotException("The old team is still there.");
    }
}
