using System.Collections;

namespace Plumefrolic;

/// <summary>The player's level in the season, and the progress to the next one.</summary>
public sealed class UIBirdiePassLevelInfo : Component
{
    public Lettering m_level;
    public Slider m_slider;
    public Q4Text m_seasonLevelPoint;
    public Q4Text m_Next;
    public float m_animationDuration = 0.5f;

    int m_currentSeasonPoint;
    Routine? countRoutine;

    /// <param name="isAnimated">Whether to count up to the new number of points.</param>
    public void Show(bool isAnimated)
    {
        int points = Pass.BirdiePassServerInfo?.seasonPoint ?? 0, previousPoints = m_currentSeasonPoint;
        if (isAnimated && points == previousPoints) return;
        m_currentSeasonPoint = points;
        countRoutine?.Stop();
        if (isAnimated && points > previousPoints) countRoutine = StartRoutine(AnimatePoints(previousPoints, points));
        else Show(points);
    }

    IEnumerator AnimatePoints(int startPoints, int endPoints)
    {
        for (float time = 0f; time < m_animationDuration; time += Clock.Delta)
        {
            Show(startPoints + (int)((endPoints - startPoints) * time / m_animationDuration));
            yield return null;
        }
        Show(endPoints);
    }

    void Show(int points)
    {
        if (Pass.SeasonRuleData is not { } season) return;
        (int level, int pointsInLevel, int pointsNeeded) = season.CalcLevelInfo(points);
        bool isTop = level >= season.m_levelMax;
        m_level.Content = $"{level}";
        m_slider.Value = isTop ? 0f : (float)pointsInLevel / pointsNeeded;
        m_seasonLevelPoint.text = isTop ? "" : $"{pointsInLevel:N0}/{pointsNeeded:N0}";
        m_Next.text = isTop ? CTextData.GetText("PASS_TOP") : CTextData.GetTextFormat("PASS_NEXT", pointsNeeded - pointsInLevel, level + 1);
    }
}
