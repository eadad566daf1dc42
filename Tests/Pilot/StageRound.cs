namespace Plumefrolic.Pilot;

/// <summary>Plays rounds that have a task, through the real screens, with a golfer who fulfils it.</summary>
static class StageRound
{
    public static void WaitForMenu<T>(GamePilot pilot, string picture) where T : UIMenuBase
    {
        pilot.Until($"{typeof(T).Name} is there", static () => GamePilot.IsInLobby && UIWindowManager.Instance?.GetMenu<T>() is not null,
            60f);
        pilot.Seconds(1.5f);
        Newcomer.CloseNews(pilot);
        pilot.Picture(picture);
    }

    public static void OpenTask(GamePilot pilot, string button)
    {
        pilot.Tap(button);
        pilot.Until("the task is shown", static () => UIWindowManager.Instance?.GetPopup<UI_PlayQuestStagePopup>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("task");
    }

    static void Begin(GamePilot pilot)
    {
        pilot.Tap("OnGameStart");
        pilot.Until("the round begins", static () => CEngine.Instance!.IsInGamePacketState());
    }

    /// <summary>Plays from the task to the return to the lobby.</summary>
    public static void PlayTask(GamePilot pilot)
    {
        Begin(pilot);
        Newcomer.PlayPaidRound(pilot);
    }

    /// <summary>The same, but the program ends after the first hole, and the round continues after the next login.</summary>
    public static void PlayCutOffTask(GamePilot pilot)
    {
        Begin(pilot);
        PlayCutOff(pilot);
    }

    /// <summary>Plays a round that has begun. The program ends after the first hole.</summary>
    public static void PlayCutOff(GamePilot pilot)
    {
        ScriptedGolfer.PlayHole(pilot, 1);
        pilot.Until("the second hole begins", static () => CEngine.Instance!.IsHoleStart() && CEngine.Instance.m_nRoundingIndex == 2, 60f);
        pilot.Seconds(2f);
        pilot.Quit();
        Newcomer.ReturnToRound(pilot);
        pilot.Until("the round goes on", static () => CEngine.Instance!.IsInGamePacketState() && CEngine.Instance.IsHoleStart(), 60f);
        for (int hole = 2; hole <= CTerrain.Instance.mCurStage.HoleCount; hole++) ScriptedGolfer.PlayHole(pilot, hole);
        Newcomer.CollectPay(pilot);
    }
}
