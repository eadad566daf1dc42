namespace Plumefrolic;

/// <summary>All tricks that a caddie may pick up, at their first level and at their last.</summary>
public sealed class UICaddieSkillListPopup : UICaddiePopup
{
    public UIRect m_Slots;

    protected override void SetUI()
    {
        CCaddieData caddies = CCaddieData.Instance;
        List<(AbilityData? First, AbilityData? Last, IEnumerable<int> Levels)> tricks = [.. caddies.GetCaddieSkillGroupList(Caddie.type)
            .Select(group => ((AbilityData?)caddies.GetCaddieSkillByGroup(group, 1),
                (AbilityData?)caddies.GetCaddieSkillByGroup(group, 0, maxlevel: true), caddies.GetSkillLevels(Caddie, group)))];
        if (Caddie.GetDefaultSkillData() is { } own) tricks.Insert(0, (own, null, []));
        List<UICaddieSkillListPopupSlot> slots = UIUtil.ResizeChildren<UICaddieSkillListPopupSlot>(m_Slots, tricks.Count);
        for (int i = 0; i < tricks.Count; i++) slots[i].Show(tricks[i].First, tricks[i].Last, tricks[i].Levels);
    }
}
