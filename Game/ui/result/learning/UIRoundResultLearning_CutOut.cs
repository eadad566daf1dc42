using System.Collections;

namespace Plumefrolic;

/// <summary>The holes of a lesson that has to be played well to the end: one golfer after the other tells how it went.</summary>
public sealed class UIRoundResultLearning_CutOut : Component
{
    const float ToFill = 2f;

    public Q4Text m_Title;
    public Slider m_Slider;
    public UIRoundResultLearning_CutOut_Cell[] m_Cells;

    public void SetUI(int successRound, int playHoleCount, Action finishCallback)
    {
        m_Title.TextKey = Tricks.CurrentModeTable?.gameName ?? "LEARNING_MODE_023";
        foreach (UIRoundResultLearning_CutOut_Cell cell in m_Cells) cell.Initalize();
        StartRoutine(Fill(successRound, playHoleCount, finishCallback));
    }

    IEnumerator Fill(int successRound, int playHoleCount, Action finishCallback)
    {
        IReadOnlyList<PLAY_DECK_INFO> team = Room.m_tMyPlayer.GetPlayDeckInfo();
        float goal = playHoleCount > 1 ? (playHoleCount - 1f) / (m_Cells.Length - 1f) : 0f;
        int told = 0;
        for (float time = 0f; time < ToFill && goal > 0f; time += Clock.Delta)
        {
            m_Slider.Value = goal * time / ToFill;
            while (told < m_Cells.Length && m_Slider.Value > told / (m_Cells.Length - 1f)) Tell(told++);
            yield return null;
        }
        m_Slider.Value = goal;
        while (told < m_Cells.Length) Tell(told++);
        finishCallback();

        void Tell(int cell) => m_Cells[cell].SetUIChar(team[cell % team.Count].charType, success: cell < successRound);
    }
}
