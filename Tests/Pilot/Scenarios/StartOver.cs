using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>A player gives up the team and starts over.</summary>
sealed class StartOver : Scenario
{
    public override string Name => "anew";

    public override string Summary => "a player deletes the team and starts over";

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D03, "Larks");
        pilot.Seconds(1f);
        pilot.Tap("OnClickOption");
        pilot.Seconds(1f);
        pilot.Tap("TabAccount");
        pilot.Seconds(0.3f);
        pilot.Picture("account");
        pilot.Tap("OnClickAcountReset");
        pilot.Seconds(1f);
        SceneObject.Find("ResetWord")!.Get<InputField>()!.Content = ResetWord.Word.ToLowerInvariant();
        pilot.Step();
        pilot.Picture("word");
        pilot.Tap("UIPopupOption_Account/OnClickConfirm");
        pilot.Until("a new leader can be chosen", static () => CSceneMgr.Instance.CurrentScene is SceneLeaderSelect
            && SceneObject.Find("PickD01") is not null);
        pilot.Seconds(2f);
        pilot.Picture("again");
        return LoginData.Instance.teamName == "" ? "a new player" : throw new PilotFault("The old team is still there.");
    }
}
