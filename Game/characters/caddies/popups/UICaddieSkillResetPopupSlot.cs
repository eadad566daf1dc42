namespace Plumefrolic;

/// <summary>A trick that the caddie would forget.</summary>
public sealed class UICaddieSkillResetPopupSlot : Component
{
    public Image m_SkillIconImage;
    public Q4Text m_SkillNameText;
    public Q4Text m_SkillLevelText;

    public void Show(AbilityData trick)
    {
        UIIngameAbilitySlot.ShowIcon(trick, m_SkillIconImage);
        m_SkillNameText.text = trick.GetNameStr();
        m_SkillLevelText.text = trick.maxlevel > 1 ? CTextData.GetTextFormat("GOLFER_LEVEL", trick.lv) : "";
    }
}
