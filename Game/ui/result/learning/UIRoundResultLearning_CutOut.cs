using System.Collections;

namespace Plumefrolic;

/// <summary>The holes of a lesson that has to be played well to the end: for each grade, the golfer of its last hole tells whether it was reached.</summary>
public sealed class UIRoundResultLearning_CutOut : Component
{
    const float ToFill = 2f;

    public Q4Text m_Title;
    public Slider m_Slider;
    public UIRoundResultLearning_CutOut_Cell[] m_Cells;

    /// <param name="passed">Holes that were good enough.</param>
    public void SetUI(IReadOnlyList<LearningModeGameRuleTable> grades, int passed, Action finishCallback)
    {
        m_Title.TextKey = Tricks.CurrentModeTable?.gameName ?? "LEARNING_MODE_023";
        int[] goals = [.. grades.Select(static grade => grade.min).Order().Take(m_Cells.Length)];
        for (int i = 0; i < m_Cells.Length; i++) m_Cells[i].Initalize(goals.ElementAtOrDefault(i));
        StartRoutine(Fill(goals, passed, finishCallback));
    }

    IEnumerator Fill(int[] goals, int passed, Action finishCallback)
    {
        IReadOnlyList<PLAY_DECK_INFO> team = Room.m_tMyPlayer.GetPlayDeckInfo();
        float step = 1f / Math.Max(goals.Length - 1, 1), end = Math.Max(goals.Count(goal => goal <= passed) - 1, 0) * step;
        int told = 0;
        for (float time = 0f; time < ToFill && end > 0f; time += Clock.Delta)
        {
            m_Slider.Value = end * time / ToFill;
            while (m_Slider.Value > told * step) Tell(told++);
            yield return null;
        }
        m_Slider.Value = end;
        while (told < goals.Length) Tell(told++);
        finishCallback();

        void Tell(int cell) => m_Cells[cell].SetUIChar(team[(goals[cell] - 1) % team.Count].charType, success: goals[cell] <= passed);
    }
}
