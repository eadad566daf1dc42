namespace Plumefrolic;

/// <summary>All tricks that a caddie may pick up, at their first level and at their last.</summary>
public sealed class UICaddieSkillListPopup : UICaddiePopup
{
    public UIRect m_Slots;

    protected override void SetUI()
    {
        CCaddieData caddieData = CCaddieData.Instance;
        List<(AbilityData? First, AbilityData? Last, IEnumerable<int> Levels)> tricks = [.. caddieData.GetCaddieSkillGroupList(Caddie.type)
            .Select(group => ((AbilityData?)caddieData.GetCaddieSkillByGroup(group, 1),
                (AbilityData?)caddieData.GetCaddieSkillByGroup(group, 0, maxlevel: true), caddieData.GetSkillUnlockLevels(Caddie, group)))];
        if (Caddie.GetDefaultSkillData() is { } ownSkill) tricks.Insert(0, (ownSkill, null, []));
        List<UICaddieSkillListPopupSlot> slots = UIUtil.ResizeChildren<UICaddieSkillListPopupSlot>(m_Slots, tricks.Count);
        for (int i = 0; i < tricks.Count; i++) slots[i].Show(tricks[i].First, tricks[i].Last, tricks[i].Levels);
    }
}
