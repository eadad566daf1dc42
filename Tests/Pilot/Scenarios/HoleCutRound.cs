using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>A team whose golfers take turns hole by hole, until one of them misses the pass mark.</summary>
sealed class HoleCutRound : Scenario
{
    public override string Name => "holecut";

    public override string Summary => "a round that ends with the first hole that isn't played well enough";

    public override string Run(GamePilot pilot)
    {
        pilot.EnterLobby();
        RoomManager room = RoomManager.Instance;
        room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE;
        CTerrain.Instance.StartStage(PlacedShot.FrontNineStage, 1);
        room.m_tMyPlayer.SetTagTurnInfo([eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D03]);
        CEngine.Instance!.StartGame(new(eGAME_RULE.STROKE_TAG_HOLE_CUT, eNETWORK_TYPE.SINGLE) { CutScore = eSCORE.SCORE_BOGEY });
        var rule = (GameRuleHoleCut)room.CurGameRule!;
        int passedHoles = 0;
        for (int hole = 1; !rule.EndsRoundEarly && hole <= CTerrain.Instance.mCurStage.HoleCount; hole++)
        {
            ScriptedGolfer.PlayHole(pilot, hole, shot =>
            {
                if (shot == 1 && hole <= 2) pilot.TakePicture($"hole-{hole}");
            });
            pilot.WaitSeconds(3f);
            pilot.TakePicture($"hole-{hole}-{(rule.EndsRoundEarly ? "missed" : "passed")}");
            if (rule.EndsRoundEarly) break;
            passedHoles++;
        }
        pilot.WaitUntil("the card is shown", static () => UIWindowManager.Instance?.HoleResult is { m_ImgArrow.Active: true }, 60f);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("card");
        if (rule.GetSuccessHoleCount() != passedHoles)
            throw new PilotException($"{passedHoles} holes were passed, but the rule counts {rule.GetSuccessHoleCount()}.");
        pilot.Tap("OnClickNext");
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        return $"{passedHoles} holes passed";
    }
}
