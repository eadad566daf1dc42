using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Plays the first round of a league season, and reads what the golfers say to each other.</summary>
sealed class RoundTalks : Scenario
{
    public override string Name => "round-talks";

    public override string Summary => "what golfers say during the first round of a league season, and that they say it once";

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1f);
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.SINGLE_MODE);
        LeagueSeasons.Begin(pilot, eSINGLE_LEAGUE_TYPE.HALF, "half-season");
        pilot.Tap("TeeOff");
        pilot.Until("the round can be started", static () => GamePilot.IsInLobby
            && UIWindowManager.Instance?.GetMenu<UI_SingleModeOpen>() is not null);
        QuestManager.SkipsGuides = false; // golfers only talk if guides are shown
        pilot.Seconds(1f);
        pilot.Tap("OnClickStart");
        pilot.Until("the round begins", static () => CEngine.Instance!.IsInGamePacketState(), 60f);
        int lines = Hear(pilot, "first-tee");
        for (int hole = 1; hole <= CTerrain.Instance.mCurStage.HoleCount; hole++)
        {
            if (hole == 2) lines += Hear(pilot, "second-hole");
            ScriptedGolfer.PlayHole(pilot, hole);
        }
        pilot.Until("the score card is shown", static () => SceneObject.Find("OnClickNext") is not null, 60f);
        pilot.Seconds(1f);
        pilot.Tap("OnClickNext");
        lines += Hear(pilot, "result");
        Newcomer.UntilPaid(pilot);
        pilot.Picture("pay");
        return $"{lines} lines";
    }

    static int Hear(GamePilot pilot, string name)
    {
        pilot.Until($"{name}: somebody talks", static () => CInGameDramaStarter.Instance is { IsPlaying: true }, 60f);
        return Audience.Listen(pilot, name, pictures: 1);
    }
}
