using System.Collections;

namespace Plumefrolic;

/// <summary>The end of a lesson that continues as long as its holes are passed: one happy golfer for each passed hole.</summary>
public sealed class UIRoundResultLearning_CutOut : Component
{
    const float FillDuration = 2f;

    public Q4Text m_Title;
    public Slider m_Slider;
    public UIRoundResultLearning_CutOut_Cell[] m_Cells;

    /// <param name="deck">The golfers that have played. A single one is repeated for all holes.</param>
    public void SetUI(IReadOnlyList<PLAY_DECK_INFO> deck, int successRound, int playHoleCount, Action finishCallback)
    {
        m_Title.TextKey = Tricks.CurrentModeTable?.gameName ?? "LEARNING_MODE_023";
        foreach (UIRoundResultLearning_CutOut_Cell cell in m_Cells) cell.Initalize();
        StartRoutine(Fill(deck, successRound, Math.Clamp((playHoleCount - 1f) / (m_Cells.Length - 1), 0f, 1f), finishCallback));
    }

    IEnumerator Fill(IReadOnlyList<PLAY_DECK_INFO> deck, int successRound, float endFraction, Action finishCallback)
    {
        int shownCells = 0;
        for (float time = 0f; time < FillDuration && endFraction > 0f; time += Clock.Delta)
        {
            m_Slider.Value = endFraction * time / FillDuration;
            while (m_Slider.Value * (m_Cells.Length - 1) > shownCells) ShowCell(shownCells++);
            yield return null;
        }
        m_Slider.Value = endFraction;
        while (shownCells < m_Cells.Length) ShowCell(shownCells++);
        finishCallback();

        void ShowCell(int cell) => m_Cells[cell].SetUIChar(deck[cell % deck.Count].charType, success: cell < successRound);
    }
}
