namespace Plumefrolic;

/// <summary>Tells, from the lobby, where the journey stands.</summary>
public sealed class UI_StartQuestToolTip : Component
{
    static StartQuestManager Journey => StartQuestManager.Instance;

    protected override void OnStarted() => Object.Get<UIMiniTooltipLauncher>()!.tooltipUpdateText = static () => Journey.IsDice ? TellDice() : TellBingo();

    static string TellDice() => Journey.GetStartQuestMission() is not { } mission ? CTextData.GetText("JOURNEY_NEWS_ROLL")
        : Journey.CurrentDiceMissionInfo!.missionCount >= mission.count ? CTextData.GetText("JOURNEY_NEWS_REWARD")
        : $"{mission.Text} ({Journey.CurrentDiceMissionInfo.missionCount}/{mission.count})";

    static string TellBingo()
    {
        if (Journey.CanSpin) return CTextData.GetText("JOURNEY_NEWS_SPIN");
        List<eSTARTQUEST_STATE> squares = Journey.GetBingoMissions(Journey.Stage, Journey.Spins).ConvertAll(static mission => Journey.GetBingoState(mission.id));
        return squares.Contains(eSTARTQUEST_STATE.MISSION_CLEAR) ? CTextData.GetText("JOURNEY_NEWS_REWARD")
            : CTextData.GetTextFormat("BINGO_ONGOING", squares.Count(static square => square == eSTARTQUEST_STATE.MISSION_COMPLETE), squares.Count);
    }
}
