namespace Plumefrolic;

/// <summary>An ability in one line: picture, name, and its level if it has several.</summary>
public sealed class UI_RewardAbility : Component
{
    public Image m_IconImage;
    public Q4Text m_NameText;
    public SceneObject m_Level;
    public Q4Text m_LevelText;

    public void SetRewardAbility(AbilityData ability)
    {
        UIUtil.ChangeSprite(PathData.IMAGE_ABILITY_ICON_PATH, ability.img_icon, m_IconImage);
        m_NameText.text = ability.GetNameStr();
        m_Level.Active = Items.GetAbilityMaxLevel(ability) > 1;
        m_LevelText.text = $"{ability.lv}";
    }
}
