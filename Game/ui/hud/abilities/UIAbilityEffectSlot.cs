namespace Plumefrolic;

/// <summary>The name of an ability, which disappears by itself.</summary>
public sealed class UIAbilityEffectSlot : Component
{
    public Image m_sAbilityImage;
    public Q4Text m_sAbilityText;

    float m_fTime;

    public void SetAbilityEffect(AbilityData abilitydata, float showtime)
    {
        UIIngameAbilitySlot.ShowIcon(abilitydata, m_sAbilityImage);
        m_sAbilityText.text = abilitydata.GetNameStr();
        m_fTime = showtime;
    }

    protected override void OnFrame()
    {
        m_fTime -= Clock.Delta;
        if (m_fTime <= 0f) Object.Active = false;
    }
}
