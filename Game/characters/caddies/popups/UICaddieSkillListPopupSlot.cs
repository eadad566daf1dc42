namespace Plumefrolic;

/// <summary>A trick at its first level and at its last. One that never grows says only what it does.</summary>
public sealed class UICaddieSkillListPopupSlot : Component
{
    public Image m_SkillIconImage;
    public Q4Text m_SkillNameText;
    public Q4Text m_Desc;
    public Q4Text m_Gain;

    public void Show(AbilityData? first, AbilityData? last)
    {
        if (first is null) return;
        UIIngameAbilitySlot.ShowIcon(first, m_SkillIconImage);
        m_SkillNameText.text = first.GetNameStr();
        m_Desc.text = first.GetDescStr();
        m_Gain.text = last is null ? CTextData.GetText("CADDIE_OWN_TRICK") : last.ShownValue == first.ShownValue ? ""
            : CTextData.GetTextFormat("CADDIE_TRICK_GROWS", first.ShownValue, last.ShownValue);
    }
}
