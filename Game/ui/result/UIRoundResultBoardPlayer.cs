using System.Collections;

namespace Plumefrolic;

/// <summary>How much one golfer has learned: a bar that fills, level by level.</summary>
public sealed class UIRoundResultBoardPlayer : Component
{
    const float SecondsToFill = 1.2f;

    public Image m_Face;
    public Lettering m_Level;
    public Q4Text m_GainValue;
    public ClipPlayer m_LevelUp;
    public Slider m_LevelGaugeUI;
    public Q4Text m_TextSkillPoint;

    /// <param name="end">Where the golfer stands now, with the gain.</param>
    public void SetExpAsInGame(eCHAR_TYPE type, int gain, GolferLevel end, int skillPoints)
    {
        if (CharacterSlotManager.Instance.GetSlotInfo(type) is { } golfer) UIUtil.ChangeSprite("Icons/", golfer.icon, m_Face);
        m_GainValue.text = $"+{gain}";
        m_TextSkillPoint.text = skillPoints > 0 ? CTextData.GetTextFormat("RESULT_SKILL_POINTS", skillPoints) : "";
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
