namespace Plumefrolic;

/// <summary>Shows, in the lobby, how far the journey's task is, and tells more when asked.</summary>
public sealed class UI_StartQuestToolTip : Component, IFollowsChanges
{
    public Slider m_MissionProgressSlider;

    protected override void OnStarted() => Object.Get<UIMiniTooltipLauncher>()!.tooltipUpdateText =
        static () => Windows.WhatOpens(eMENU_MODE.START_QUEST) ?? (Journey.IsDice ? TellDice() : TellBingo());

    protected override void OnEnabled() => Refresh();

    public void Refresh()
    {
        (int done, int count) = Journey.IsDice ? CountDice() : CountBingo();
        m_MissionProgressSlider.Object.Active = done < count;
        if (done < count) m_MissionProgressSlider.Value = (float)done / count;
    }

    static (int Done, int Count) CountDice() => Journey.GetStartQuestMission() is { } mission ? (Journey.CurrentDiceMissionInfo!.missionCount, mission.count) : default;

    static (int Done, int Count) CountBingo()
    {
        if (Journey.CanSpin || Journey.HasBingoPrize) return default;
        List<StartQuestBingoMission> squares = Journey.GetBingoMissions(Journey.Stage, Journey.Spins);
        return (squares.Count(static square => Journey.GetBingoState(square.id) == eSTARTQUEST_STATE.MISSION_COMPLETE), squares.Count);
    }

    static string TellDice()
    {
        (int done, int count) = CountDice();
        return count == 0 ? CTextData.GetText("JOURNEY_NEWS_ROLL")
            : done >= count ? CTextData.GetText("JOURNEY_NEWS_REWARD")
            : $"{Journey.GetStartQuestMission()!.Text} ({done}/{count})";
    }

    static string TellBingo()
    {
        if (Journey.HasBingoPrize) return CTextData.GetText("JOURNEY_NEWS_REWARD");
        if (Journey.CanSpin) return CTextData.GetText("JOURNEY_NEWS_SPIN");
        (int done, int count) = CountBingo();
        return CTextData.GetTextFormat("BINGO_ONGOING", done, count);
    }
}
