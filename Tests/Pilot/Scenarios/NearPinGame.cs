using System.Globalization;
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Three balls from one place: the nearer to the pin, the better.</summary>
sealed class NearPinGame : Scenario
{
    public override string Name => "pin";

    public override string Summary => "the near-pin game: three balls, and what they leave to the pin";

    public override string Fly(GamePilot pilot)
    {
        pilot.EnterLobby();
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, PlacedShot.FrontNine, 3, rule: eGAME_RULE.NEARPIN);
        MinigameManager game = MinigameManager.Instance;
        for (int ball = 0; ball < MinigameManager.MINIGAME_TOTAL_SHOT_COUNT; ball++)
        {
            pilot.Until($"ball {ball + 1} lies ready", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
            pilot.Seconds(1f);
            pilot.Picture($"ball-{ball + 1}");
            ScriptedGolfer.Swing(pilot);
            int now = ball;
            pilot.Until("it is measured", () => game.GetRemainDistanceListAsShotNumber(now) >= 0f, 60f);
            pilot.Until("it rests", static () => CPlayerManager.CurPlayerInstance() is not { PlayerState: < PLAYERSTATE.PS_SHOTEND }, 60f);
            pilot.Seconds(1.5f);
            pilot.Picture($"ball-{ball + 1}-rests");
        }
        string left = string.Join(", ", Enumerable.Range(0, MinigameManager.MINIGAME_TOTAL_SHOT_COUNT)
            .Select(shot => game.GetRemainDistanceListAsShotNumber(shot).ToString("0.0", CultureInfo.InvariantCulture)));
        pilot.Seconds(3f);
        pilot.Picture("result");
        pilot.Until("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        return $"{left} m left";
    }
}
