namespace Plumefrolic.Pilot;

/// <summary>Shows the drawings of the story: its strips and panels.</summary>
sealed class DrawnScenes : Scenario
{
    public override string Name => "cartoons";

    public override string Summary => "the drawn scenes of the story, strips and panels; best with --film";

    public override string Fly(GamePilot pilot)
    {
        pilot.EnterLobby();
        _ = CInGameDramaStarter.Made;
        DramaTriggerManager story = DramaTriggerManager.Instance!;
        int seen = 0;
        foreach (string scene in (string[])["STORY_04_B", "STORY_09_B", "STORY_10_B"])
        {
            bool over = false;
            CInGameDramaStarter.Made.StartDramaForTutorial(scene, 0, () => over = true);
            for (bool shown = false; !over; pilot.Step())
            {
                if (story.engine.Page is { IsWaitingForTap: true }) pilot.Tap("OnClickScreen");
                if (shown == story.IsCinematicWaiting) continue;
                shown = story.IsCinematicWaiting;
                if (!shown) continue;
                seen++;
                for (int i = 1; i <= 4; i++)
                {
                    pilot.Seconds(0.95f);
                    pilot.Picture($"{scene}-{seen}-{i}");
                }
                if (story.cartoons.iconBr.Active) pilot.Tap("OnClickScreen");
            }
        }
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.STORY_MODE_CHAPTER_INFO);
        pilot.Until("the story is open", static () => UIWindowManager.Instance!.GetMenu<UI_GameMode>() is not null);
        pilot.Seconds(1f);
        UIWindowManager.Instance!.GetMenu<UI_GameMode>()!.Select(StoryManager.Instance.GetChapter(107), moves: true);
        pilot.Seconds(1f);
        pilot.Picture("who-joins");
        return $"{seen} cartoons";
    }
}
