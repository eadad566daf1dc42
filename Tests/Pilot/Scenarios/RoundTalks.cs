using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Plays the first round of a league season, and reads what the golfers say to each other.</summary>
sealed class RoundTalks : Scenario
{
    public override string Name => "round-talks";

    public override string Summary => "what golfers say during the first round of a league season, and that they say it once";

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1f);
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.SINGLE_MODE);
        LeagueSeasons.StartSeason(pilot, eSINGLE_LEAGUE_TYPE.HALF, "half-season");
        pilot.Tap("TeeOff");
        pilot.WaitUntil("the round can be started", static () => GamePilot.IsInLobby
            && UIWindowManager.Instance?.GetMenu<UI_SingleModeOpen>() is not null);
        QuestManager.ShouldSkipGuides = false; // golfers only talk if guides are shown
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickStart");
        pilot.WaitUntil("the round begins", static () => CEngine.Instance!.IsInGamePacketState(), 60f);
        int lineCount = ReadTalk(pilot, "first-tee");
        for (int hole = 1; hole <= CTerrain.Instance.mCurStage.HoleCount; hole++)
        {
            if (hole == 2) lineCount += ReadTalk(pilot, "second-hole");
            ScriptedGolfer.PlayHole(pilot, hole);
        }
        pilot.WaitUntil("the score card is shown", static () => SceneObject.Find("OnClickNext") is not null, 60f);
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickNext");
        lineCount += ReadTalk(pilot, "result");
        CommonSteps.WaitForPay(pilot);
        pilot.TakePicture("pay");
        return $"{lineCount} lines";
    }

    static int ReadTalk(GamePilot pilot, string name)
    {
        pilot.WaitUntil($"{name}: somebody talks", static () => CInGameDramaStarter.Instance is { IsPlaying: true }, 60f);
        return StoryReader.ReadScene(pilot, name, linesPerPicture: 1);
    }
}
