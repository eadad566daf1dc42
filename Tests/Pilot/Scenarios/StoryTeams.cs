using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Starts every round of the story without a server, with the team that each requires, and plays its first hole.</summary>
sealed class StoryTeams : Scenario
{
    public override string Name => "story-rounds";

    public override string Summary => "the first hole of all ten rounds of the story, by teams of one to three";

    public override string Fly(GamePilot pilot)
    {
        pilot.EnterLobby();
        int lines = 0;
        foreach (Chapter chapter in StoryManager.Instance.GetChapterList())
        {
            Act act = StoryManager.Instance.ChosenAct = chapter.Round;
            RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_STORY;
            CEngine.Instance!.StartActPlay(act.mStageId);
            pilot.Until($"round {chapter.Number} is there", static () => CEngine.Instance!.IsHoleStart(), 60f);
            ScriptedGolfer.PlayHole(pilot, 1, beforeShot: shot =>
            {
                pilot.Seconds(0.3f);
                lines += Audience.Listen(pilot, $"round-{chapter.Number}-{shot}", pictures: 1);
                pilot.Seconds(1f);
                if (shot <= 2) pilot.Picture($"round-{chapter.Number}-{shot}");
            });
            CEngine.Instance.EndGame();
            pilot.Until("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        }
        return $"{lines} lines";
    }
}
