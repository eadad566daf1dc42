using System.Collections;

namespace Plumefrolic;

/// <summary>
/// Adds up the distances of a lesson's balls to the pin. The bar grows with the sum and turns off each star that it passes, so smaller
/// distances leave more stars.
/// </summary>
public sealed class UIRoundResultLearning_NearPin : Component
{
    /// <summary>The largest part of the bar beyond the last star, in metres.</summary>
    const float MaxExtraLength = 10f;
    const float FillDuration = 3f;
    const float OverflowDuration = 1f;

    public Q4Text m_Title;
    public Q4Text[] m_ShotRemainDistance;
    public Lettering m_TotalDistance;
    public Q4Text m_Unit;
    public Slider m_Slider;
    public UIRoundResultLearning_Star[] m_Star;

    public void SetUI(IReadOnlyList<LearningModeGameRuleTable> gameRules, Action finishCallback)
    {
        m_Title.TextKey = Tricks.CurrentModeTable?.gameName ?? "LEARNING_MODE_032";
        m_Unit.text = DistanceUnits.GetDistanceUnitString();
        for (int shot = 0; shot < m_ShotRemainDistance.Length; shot++)
            m_ShotRemainDistance[shot].text =
                UIMinigameDistanceInfo.FormatWithUnit(Math.Max(NearPin.GetRemainDistanceListAsShotNumber(shot), 0f));
        PlaceStars([.. gameRules.Select(static grade => grade.Max).Order()]);
        StartRoutine(Count(NearPin.TotalDistance, finishCallback));
    }

    void PlaceStars(IReadOnlyList<int> limits)
    {
        float length = limits.Count > 0 ? limits[^1] + Math.Min(limits[0], MaxExtraLength) : MaxExtraLength;
        (m_Slider.Min, m_Slider.Max, m_Slider.Value) = (0f, length, 0f);
        for (int i = 0; i < m_Star.Length; i++)
        {
            m_Star[i].Object.Active = i < limits.Count;
            if (i < limits.Count) m_Star[i].Place(limits[i], limits[i] / length);
        }
    }

    /// <summary>Fills the bar. If the sum exceeds it, only the number continues to grow.</summary>
    IEnumerator Count(float total, Action finishCallback)
    {
        float distanceOnBar = Math.Min(total, m_Slider.Max);
        for (float time = 0f; time < FillDuration && total > 0f; time += Clock.Delta)
        {
            Show(distanceOnBar * time / FillDuration);
            yield return null;
        }
        for (float time = 0f; time < OverflowDuration && total > distanceOnBar; time += Clock.Delta)
        {
            Show(distanceOnBar + (total - distanceOnBar) * time / OverflowDuration);
            yield return null;
        }
        Show(total);
        finishCallback();
    }

    void Show(float distance)
    {
        m_Slider.Value = Math.Min(distance, m_Slider.Max);
        m_TotalDistance.Content = UIMinigameDistanceInfo.FormatDistance(DistanceUnits.GetDistance(distance));
        foreach (UIRoundResultLearning_Star star in m_Star) star.SetDistance(distance);
    }
}
