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
    Routine? counting;

    /// <param name="animates">Whether to count up to the new number of points.</param>
    public void Show(bool animates)
    {
        int points = Pass.BirdiePassServerInfo?.seasonPoint ?? 0, before = m_currentSeasonPoint;
        if (animates && points == before) return;
        m_currentSeasonPoint = points;
        counting?.Stop();
        if (animates && points > before) counting = StartRoutine(Count(before, points));
        else Show(points);
    }

    IEnumerator Count(int from, int to)
    {
        for (float time = 0f; time < m_animationDuration; time += Clock.Delta)
        {
            Show(from + (int)((to - from) * time / m_animationDuration));
            yield return null;
        }
        Show(to);
    }

    void Show(int points)
    {
        if (Pass.SeasonRuleData is not { } season) return;
        (int level, int inside, int whole) = season.CalcLevelInfo(points);
        bool isTop = level >= season.m_levelMax;
        m_level.Content = $"{level}";
        m_slider.Value = isTop ? 0f : (float)inside / whole;
        m_seasonLevelPoint.text = isTop ? "" : $"{inside:N0}/{whole:N0}";
        m_Next.text = isTop ? CTextData.GetText("PASS_TOP") : CTextData.GetTextFormat("PASS_NEXT", whole - inside, level + 1);
    }
}
