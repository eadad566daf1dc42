namespace Plumefrolic;

/// <summary>A trick at its first level and at its last. One that never grows says only what it does.</summary>
public sealed class UICaddieSkillListPopupSlot : Component
{
    public Image m_SkillIconImage;
    public Q4Text m_SkillNameText;
    public Q4Text m_Levels;
    public Q4Text m_Desc;
    public Q4Text m_Gain;

    /// <param name="levels">The caddie's levels at which it can learn the trick.</param>
    public void Show(AbilityData? first, AbilityData? last, IEnumerable<int> levels)
    {
        if (first is null) return;
        UIIngameAbilitySlot.ShowIcon(first, m_SkillIconImage);
        m_SkillNameText.text = first.GetNameStr();
        m_Levels.text = last is null ? "" : CTextData.GetTextFormat("CADDIE_TRICK_AT", string.Join(", ", levels));
        m_Desc.text = first.GetDescStr();
        m_Gain.text = last is null ? CTextData.GetText("CADDIE_OWN_TRICK") : last.DisplayValue == first.DisplayValue ? ""
            : CTextData.GetTextFormat("CADDIE_TRICK_GROWS", first.DisplayValue, last.DisplayValue);
    }
}
