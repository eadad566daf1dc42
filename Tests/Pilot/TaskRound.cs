namespace Plumefrolic.Pilot;

/// <summary>Plays rounds that have a task, through the real screens, with a golfer who fulfils it.</summary>
static class TaskRound
{
    public static void WaitForMenu<T>(GamePilot pilot, string picture) where T : UIMenuBase
    {
        pilot.WaitUntil($"{typeof(T).Name} is there", static () => GamePilot.IsInLobby
            && UIWindowManager.Instance?.GetMenu<T>() is not null,
            60f);
        pilot.WaitSeconds(1.5f);
        CommonSteps.CloseNewsPopups(pilot);
        pilot.TakePicture(picture);
    }

    public static void OpenTask(GamePilot pilot, string button)
    {
        pilot.Tap(button);
        pilot.WaitUntil("the task is shown", static () => UIWindowManager.Instance?.GetPopup<UI_PlayQuestStagePopup>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("task");
    }

    static void StartRound(GamePilot pilot)
    {
        pilot.Tap("OnGameStart");
        pilot.WaitUntil("the round begins", static () => CEngine.Instance!.IsInGamePacketState());
    }

    /// <summary>Plays from the task to the return to the lobby.</summary>
    public static void PlayTask(GamePilot pilot)
    {
        StartRound(pilot);
        CommonSteps.PlayPaidRound(pilot);
    }

    /// <summary>The same, but the program ends after the first hole, and the round continues after the next login.</summary>
    public static void PlayInterruptedTask(GamePilot pilot)
    {
        StartRound(pilot);
        PlayInterruptedRound(pilot);
    }

    /// <summary>Plays a round that has begun. The program ends after the first hole.</summary>
    public static void PlayInterruptedRound(GamePilot pilot)
    {
        ScriptedGolfer.PlayHole(pilot, 1);
        pilot.WaitUntil("the second hole begins", static () => CEngine.Instance!.IsHoleStart() && CEngine.Instance.m_nRoundingIndex == 2,
            60f);
        pilot.WaitSeconds(2f);
        pilot.Quit();
        CommonSteps.ReturnToRound(pilot);
        pilot.WaitUntil("the round goes on", static () => CEngine.Instance!.IsInGamePacketState() && CEngine.Instance.IsHoleStart(), 60f);
        for (int hole = 2; hole <= CTerrain.Instance.mCurStage.HoleCount; hole++) ScriptedGolfer.PlayHole(pilot, hole);
        CommonSteps.ReturnFromRound(pilot);
    }
}
