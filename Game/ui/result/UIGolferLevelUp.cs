using System.Collections;

namespace Plumefrolic;

/// <summary>Celebrates a golfer's new level. The rewards appear one after another.</summary>
public sealed class UIGolferLevelUp : UIPopupBase
{
    const float GainInterval = 0.2f;

    public Image m_Speaker;
    public Lettering m_Level;
    public Image m_Face;
    public Q4Text m_Name;
    public Q4Text m_PresentText;
    public Lettering m_TextSkillPoint;
    public Lettering m_TextNatureSkillPoint;

    /// <summary>The present, the skill points and the nature points.</summary>
    public ClipPlayer[] m_Gains;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (metadata?.Get<object>("growth") is not GolferGrowth growth) return;
        string golfer = $"{growth.Golfer}", name = CUtil.GetCharacterName(growth.Golfer);
        UIUtil.ChangeSprite($"{PathData.UI_PATH}TALK/{golfer}/{golfer}_GRIN", m_Speaker);
        UIUtil.ShowGolferIcon(growth.Golfer, m_Face);
        m_Level.Content = $"LEVEL {metadata.Get("level", 1)}!";
        m_Name.text = name;
        m_PresentText.text = CTextData.GetTextFormat("LEVEL_PRESENT_WHERE", name);
        m_TextSkillPoint.Content = $"+{growth.SkillPoints}";
        m_TextNatureSkillPoint.Content = $"+{growth.NaturePoints}";
        StartRoutine(Reveal([true, growth.SkillPoints > 0, growth.NaturePoints > 0]));
    }

    IEnumerator Reveal(bool[] isGained)
    {
        foreach (ClipPlayer gain in m_Gains) gain.Object.Active = false;
        for (int i = 0; i < m_Gains.Length; i++)
        {
            if (!isGained[i]) continue;
            yield return Wait.Seconds(GainInterval);
            m_Gains[i].Object.Active = true;
        }
    }

    public void OnClickClose() => OnClose();
}

public static class LevelUpWindows
{
    /// <param name="level">The new level.</param>
    public static UIPopupBase? ShowGolferLevelUp(this UIWindowManager windows, GolferGrowth growth, int level) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "LevelUpGolfer", new Metadata { { "growth", growth }, { "level", level } });
}
