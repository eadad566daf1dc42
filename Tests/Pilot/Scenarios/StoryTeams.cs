using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Starts every round of the story without a server, with the team that each requires, and plays its first hole.</summary>
sealed class StoryTeams : Scenario
{
    public override string Name => "story-rounds";

    public override string Summary => "the first hole of all ten rounds of the story, by teams of one to three";

    public override string Run(GamePilot pilot)
    {
        pilot.EnterLobby();
        int lineCount = 0;
        foreach (Chapter chapter in StoryManager.Instance.GetChapterList())
        {
            Act act = StoryManager.Instance.ChosenAct = chapter.MainAct;
            RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_STORY;
            CEngine.Instance!.StartActPlay(act.mStageId);
            pilot.WaitUntil($"round {chapter.Number} is there", static () => CEngine.Instance!.IsHoleStart(), 60f);
            ScriptedGolfer.PlayHole(pilot, 1, onBeforeStroke: shot =>
            {
                pilot.WaitSeconds(0.3f);
                lineCount += StoryReader.ReadScene(pilot, $"round-{chapter.Number}-{shot}", linesPerPicture: 1);
                pilot.WaitSeconds(1f);
                if (shot <= 2) pilot.TakePicture($"round-{chapter.Number}-{shot}");
            });
            CEngine.Instance.EndGame();
            pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        }
        return $"{lineCount} lines";
    }
}
