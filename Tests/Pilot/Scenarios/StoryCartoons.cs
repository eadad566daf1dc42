namespace Plumefrolic.Pilot;

/// <summary>Shows the drawings of the story: its strips and panels.</summary>
sealed class StoryCartoons : Scenario
{
    public override string Name => "cartoons";

    public override string Summary => "the drawn scenes of the story, strips and panels; best with --film";

    public override string Run(GamePilot pilot)
    {
        pilot.EnterLobby();
        _ = CInGameDramaStarter.ExistingOrNew;
        DramaTriggerManager story = DramaTriggerManager.Instance!;
        int cartoonCount = 0;
        foreach (string scene in (string[])["STORY_04_B", "STORY_09_B", "STORY_10_B"])
        {
            bool isOver = false;
            CInGameDramaStarter.ExistingOrNew.StartDramaForTutorial(scene, 0, () => isOver = true);
            for (bool isShown = false; !isOver; pilot.Step())
            {
                if (story.engine.Page is { IsWaitingForTap: true }) pilot.Tap("OnClickScreen");
                if (isShown == story.IsCinematicWaiting) continue;
                isShown = story.IsCinematicWaiting;
                if (!isShown) continue;
                cartoonCount++;
                for (int i = 1; i <= 4; i++)
                {
                    pilot.WaitSeconds(0.95f);
                    pilot.TakePicture($"{scene}-{cartoonCount}-{i}");
                }
                if (story.cartoons.iconBr.Active) pilot.Tap("OnClickScreen");
            }
        }
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.STORY_MODE_CHAPTER_INFO);
        pilot.WaitUntil("the story is open", static () => UIWindowManager.Instance!.GetMenu<UI_GameMode>() is not null);
        pilot.WaitSeconds(1f);
        UIWindowManager.Instance!.GetMenu<UI_GameMode>()!.Select(StoryManager.Instance.GetChapter(107), resetPosition: true);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("who-joins");
        return $"{cartoonCount} cartoons";
    }
}
