/*
 * Draws the current card from Journey and plays its animations. Init redraws everything and can be
 * repeated at will, since it keeps no state of its own; the chosen square lives in
 * m_MissionButton. A click on a tile comes in through OnClickBingoMission, while the results of
 * spins and prizes come from the handlers in CNetwork. A square's ID is turned into an index of
 * m_TileParent by subtracting 100 times the card's number, and 1.
 */
using System.Collections;

namespace Plumefrolic;

/// <summary>A bingo card: four missions at a time from the wheel, prizes for full lines, and a large one for the full card.</summary>
public sealed class UI_StartQuestBingo : UIMenuBase
{
    const float LineCompletionDelay = 0.5f;
    const float SquareInterval = 0.2f;

    /// <summary>The squares from 1 to 16.</summary>
    public UI_StartQuestBingoBoard[] m_TileParent;

    /// <summary>The lines from 1 to 10: rows, columns and diagonals.</summary>
    public UI_StartQuestBingoRewardBoard[] m_BingoParent;

    /// <summary>All cards with the prizes for completing them.</summary>
    public UI_StartQuestBingoCard[] m_Cards;
    public UI_StartQuestBingoMissionButton m_MissionButton;
    public Q4Button m_EnableRoulettePanel;
    public SceneObject m_DisableRoulettePanel;

    /// <summary>Says whether the wheel can open more squares after the current ones.</summary>
    public Q4Text m_RouletteState;
    public Slider m_SliderMissionAchievement;
    public Q4Text m_TextMissionAchievement;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        LobbyStage.OpenEmpty();
        // Forgets the choice of an earlier visit before Init hands the chosen ID to the tiles.
        m_MissionButton.SetVoidMission();
        Init();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Init();
    }

    /// <summary>Updates everything from the server's data.</summary>
    public void Init()
    {
        List<StartQuestBingoMission> openMissions = Journey.GetBingoMissions(Journey.Stage, Journey.SpinCount);
        // Relies on the order of the enum's values: both MISSION_CLEAR (2) and MISSION_COMPLETE
        // (3) count as reached.
        int reachedCount = openMissions.Count(static mission => Journey.GetBingoState(mission.id) >= eSTARTQUEST_STATE.MISSION_CLEAR);
        // Once the journey is over, IsBingo is false and both wheel panels disappear.
        m_EnableRoulettePanel.Object.Active = m_EnableRoulettePanel.Interactable = Journey.IsBingo && Journey.CanSpin;
        m_DisableRoulettePanel.Active = Journey.IsBingo && !Journey.CanSpin;
        m_RouletteState.TextKey = Journey.SpinCount < StartQuestManager.MAX_ROULETTE_COUNT ? "BINGO_NEXT" : "BINGO_LAST";
        // Before a card's first spin no mission is open, and 0 / 0 as floats would give NaN.
        m_SliderMissionAchievement.Value = openMissions.Count == 0 ? 0f : (float)reachedCount / openMissions.Count;
        m_TextMissionAchievement.text = CTextData.GetTextFormat("BINGO_REACHED", reachedCount, openMissions.Count);
        List<StartQuestBingoReward> lines = Journey.GetBingoRewards(Journey.Stage);
        // Take stops at the lines that have a board. The whole card's prize comes after them and
        // must not mark its squares as a full line.
        HashSet<int> squaresInFullLines = [.. lines.Take(m_BingoParent.Length)
            .Where(static line => Journey.GetBingoState(line) != eSTARTQUEST_STATE.NORMAL).SelectMany(static line => line.bingos)];
        int square = 100 * Journey.Stage;
        // On card 2 the count starts at 200, so the tiles get 201, 202 and so on. Arguments are
        // evaluated from left to right, so Contains already sees the raised number.
        foreach (UI_StartQuestBingoBoard tile in m_TileParent)
            tile.SetMissionData(++square, m_MissionButton.GetMissionID, squaresInFullLines.Contains(square));
        for (int i = 0; i < m_BingoParent.Length && i < lines.Count; i++) m_BingoParent[i].SetRewardData(lines[i]);
        for (int i = 0; i < m_Cards.Length; i++)
            if (Journey.GetBingoReward(i + 1, StartQuestManager.FINAL_BINGO_COUNT) is { } card) m_Cards[i].SetRewardData(card);
        // May drop a finished choice after the tiles have received its ID. That does no harm,
        // because a tile marks itself as selected only while its progress panel is shown.
        m_MissionButton.Refresh();
    }

    public void OnClickBingoMission(int missionId)
    {
        m_MissionButton.SetData(missionId);
        Init();
    }

    /// <summary>
    /// Only asks for the spin. The drawn squares arrive in CNetwork's handler, which stores them
    /// and then calls CompleteBingoRoulette.
    /// </summary>
    public void OnClickBingoRoulette() => Network.GAME_REQ_BINGO_MISSION_ROULETTE().AwaitWithButtonDisabled(m_EnableRoulettePanel, Init);

    /// <summary>Shows the spinning wheel. The server has already drawn the numbers.</summary>
    public void CompleteBingoRoulette()
    {
        m_MissionButton.SetVoidMission();
        Init();
        UIWindowManager.Instance?.ShowStartQuestBingoResult(
            [.. Journey.GetBingoMissions(Journey.Stage, Journey.SpinCount).Select(static mission => mission.Number)]);
    }

    /// <summary>Animates the square whose prize was just collected, and each line that it has completed.</summary>
    public void ShowBingoMissionCompleteEffect()
    {
        int completedSquare = Journey.CurrentBingoMissionId;
        // Cleared at once, so that the same square is celebrated only one time.
        Journey.CurrentBingoMissionId = 0;
        if (completedSquare == 0) return;
        SoundManager.Instance?.PlayGameSE("SE_UI_event_result_02", 1f);
        // Square 207 on card 2 has the index 207 - 200 - 1 = 6.
        m_TileParent[completedSquare - 100 * Journey.Stage - 1].PlayCompletion();
        foreach (StartQuestBingoReward line in Journey.GetBingoRewards(Journey.Stage))
        {
            // A full line with this square must have been completed by it, since the square
            // counted as complete only from this prize on. Lines already collected or still
            // missing a square are skipped.
            if (!line.bingos.Contains(completedSquare) || line.id == StartQuestManager.FINAL_BINGO_COUNT
                || Journey.GetBingoState(line) != eSTARTQUEST_STATE.MISSION_CLEAR) continue;
            SoundManager.Instance?.PlayGameSE("SE_UI_event_result_03", 1f);
            // The indices are worked out now, so a later change of Stage doesn't shift them. Each
            // line has its own routine, so two lines completed together play side by side.
            StartRoutine(PlayLineCompletion([.. line.bingos.Select(static square => square - 100 * Journey.Stage - 1)]));
        }
    }

    IEnumerator PlayLineCompletion(int[] line)
    {
        // In a line of four, the squares start after 0.5, 0.7, 0.9 and 1.1 seconds.
        yield return Wait.Seconds(LineCompletionDelay);
        foreach (int square in line)
        {
            m_TileParent[square].PlayCompletion();
            yield return Wait.Seconds(SquareInterval);
        }
    }
}
