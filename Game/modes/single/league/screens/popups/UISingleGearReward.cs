namespace Plumefrolic;

/// <summary>A step of the lent gear: how the gear looks from there on, and how far it is.</summary>
public sealed class UISingleGearReward : Component
{
    public UIRankFrame m_ImgRank;
    public Image m_ItemIcon;
    public Slider m_Slider;
    public Q4Text m_Level;
    public SceneObject m_On;

    /// <param name="previousStep">The step before this one; null for the first.</param>
    /// <param name="isLastReached">Whether this is the last step that the gear has reached.</param>
    public void SetReward(SingleLeagueGearData gear, SingleGearRewardItem step, SingleGearRewardItem? previousStep, bool isLastReached)
    {
        UIUtil.ChangeSprite("Icons/", LeagueGear.FindLook(gear.GearGroup.type, step.RewardRank)?.img_icon ?? "bag", m_ItemIcon);
        m_ImgRank.Show(step.RewardRank);
        m_Slider.Value = previousStep?.RewardLevel >= gear.Level ? 0f : Math.Min(gear.Level / (float)step.RewardLevel, 1f);
        m_Level.text = CTextData.GetTextFormat("LEAGUE_GEAR_LEVEL", step.RewardLevel);
        m_On.Active = isLastReached;
    }
}
