using System.Collections;

namespace Plumefrolic;

/// <summary>How much one golfer has learned in the round: a bar that fills, level by level.</summary>
public sealed class UIRoundResultBoardPlayer : Component
{
    const float SecondsToFill = 1.2f;

    public Q4Text m_Name;
    public Lettering m_Level;
    public ClipPlayer m_LevelUp;
    public Slider m_LevelGaugeUI;

    public void SetExpAsInGame(eCHAR_TYPE type, int gain, GolferLevel end)
    {
        m_Name.TextKey = $"NPC_NAME_{type}";
        StartRoutine(Fill(end.Add(-gain), gain));
    }

    IEnumerator Fill(GolferLevel start, int gain)
    {
        ShowLevel(start.Level);
        int shown = start.Level;
        for (float share = 0f; ; share = MathF.Min(share + Clock.Delta / SecondsToFill, 1f))
        {
            GolferLevel now = start.Add((int)(gain * share));
            m_LevelGaugeUI.Value = now.Progress;
            if (now.Level != shown)
            {
                ShowLevel(shown = now.Level);
                m_LevelUp.Play("BADGE_OPEN");
                SoundManager.Instance?.PlayGameSE("SE_UI_Com_LevelUp", 1f);
            }
            if (share >= 1f) yield break;
            yield return null;
        }
    }

    void ShowLevel(int level) => m_Level.Content = $"LV {level}";
}
