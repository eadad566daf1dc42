namespace Plumefrolic;

/// <content>The skills that the player's golfers have learned.</content>
public sealed partial class CharacterSlotManager
{
    readonly Dictionary<eCHAR_TYPE, List<CHARACTER_SKILL_INFO>> mdicCharacterSkill = [];

    public void SetServerSkillInfo(sGAME_ANS_CHARLIST_INFO answer)
    {
        mdicCharacterSkill.Clear();
        foreach (CHARACTER_SKILL_INFO skill in answer.charSkillInfos) ApplySkillFromServer(skill);
    }

    /// <summary>A golfer knows each skill once, at its latest level.</summary>
    public void ApplySkillFromServer(CHARACTER_SKILL_INFO skill)
    {
        if (GetSlotInfo((eCHAR_TYPE)skill.charIndex) is not { } golfer) return;
        List<CHARACTER_SKILL_INFO> learnedSkills = mdicCharacterSkill.GetOrAddList(golfer.mCharType);
        learnedSkills.RemoveAll(learnedSkill => learnedSkill.groupId == skill.groupId);
        learnedSkills.Add(skill);
        Changes.Mark();
    }

    public void ResetSkillInfo(IEnumerable<CHARACTER_SKILL_INFO> removedSkills)
    {
        foreach (CHARACTER_SKILL_INFO skill in removedSkills)
            mdicCharacterSkill.GetValueOrDefault((eCHAR_TYPE)skill.charIndex)?.RemoveAll(learnedSkill =>
                learnedSkill.groupId == skill.groupId);
        Changes.Mark();
    }

    /// <summary>0 for a skill that the golfer doesn't know.</summary>
    public int GetSkillLevel(eCHAR_TYPE golfer, int groupId) =>
        mdicCharacterSkill.GetValueOrDefault(golfer)?.Find(learnedSkill => learnedSkill.groupId == groupId)?.level ?? 0;

    public int GetUsedPoints(eCHAR_TYPE golfer, eCHAR_POINT kind) => Skills.GetAllSkills(golfer)
        .Where(skill => skill.PointKind == kind).Sum(skill => GetUsedPoints(golfer, skill.group_idx));

    /// <summary>The points that a golfer has spent on a skill.</summary>
    public int GetUsedPoints(eCHAR_TYPE golfer, int groupId) =>
        Skills.GetSkillByCharGroup(groupId) is { } skill ? skill.Price * GetSkillLevel(golfer, groupId) : 0;

    /// <summary>The abilities that a golfer has learned, except those that the current round forbids.</summary>
    public IEnumerable<AbilityData> GetCharacterAbilityList(eCHAR_TYPE golfer) =>
        GetLearnedSkills(golfer).Select(static learnedSkill => Skills.GetCharacterSkillData(learnedSkill.groupId, learnedSkill.level))
        .OfType<AbilityData>();

    /// <summary>The same in the format of a deck.</summary>
    public IEnumerable<CHARACTER_SKILL_INFO> GetLearnedSkills(eCHAR_TYPE golfer) => (mdicCharacterSkill.GetValueOrDefault(golfer) ?? [])
        .Where(static learnedSkill => Skills.GetCharacterSkillData(learnedSkill.groupId, learnedSkill.level) is { } skill
            && !SpecialRules.IsBanAbility(skill));
}
