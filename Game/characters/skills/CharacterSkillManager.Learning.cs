namespace Q4;

/// <content>The next skills that the player's golfers can learn. The server uses the same rules.</content>
public sealed partial class CharacterSkillManager
{
    public IEnumerable<CharacterSkillData> GetAllSkills(eCHAR_TYPE golfer) =>
        GetSkillsByCharGroup(GetSkillTree(golfer).Select(treeSlot => treeSlot.group_idx)
            .Concat(GetNatureSkills(golfer).Select(natureSkill => natureSkill.group_idx))
            .Concat(GetDefaultSkills(golfer).Select(ownSkill => ownSkill.skillGroup)));

    public static bool IsComplete(eCHAR_TYPE golfer, CharacterSkillData skill) =>
        Golfers.GetSkillLevel(golfer, skill.group_idx) >= skill.maxSkill;

    /// <summary>The level that a golfer must reach before it can begin with a skill.</summary>
    public int GetLevelLock(eCHAR_TYPE golfer, CharacterSkillData skill) => skill.PointKind == eCHAR_POINT.PASSIVE_SKILL
        ? GetDefaultSkills(golfer).First(ownSkill => ownSkill.skillGroup == skill.group_idx).unlockLv : skill.openCharacterLevel;

    /// <summary>The skills that unlock this one; one complete skill is enough. A golfer's own skills unlock each other in order.</summary>
    List<CharacterSkillData> GetPrerequisites(eCHAR_TYPE golfer, CharacterSkillData skill)
    {
        if (skill.PointKind == eCHAR_POINT.PASSIVE_SKILL)
            return [.. GetSkillsByCharGroup(GetDefaultSkills(golfer).Select(static ownSkill => ownSkill.skillGroup)
                .TakeWhile(groupId => groupId != skill.group_idx).TakeLast(1))];
        IReadOnlyList<CharacterSkillTree> tree = GetSkillTree(golfer);
        int[] priorIndexes = tree.FirstOrDefault(treeSlot => treeSlot.group_idx == skill.group_idx)?.prior_skill ?? [];
        return [.. GetSkillsByCharGroup(tree.Where(treeSlot => priorIndexes.Contains(treeSlot.idx))
            .Select(static treeSlot => treeSlot.group_idx))];
    }

    public bool HasPrerequisite(eCHAR_TYPE golfer, CharacterSkillData skill) => GetPrerequisites(golfer, skill).Count > 0;

    public bool HasUnmetPrerequisite(eCHAR_TYPE golfer, CharacterSkillData skill) =>
        GetPrerequisites(golfer, skill) is { Count: > 0 } prerequisites
        && !prerequisites.Exists(prerequisite => IsComplete(golfer, prerequisite));

    public bool IsLocked(eCHAR_TYPE golfer, CharacterSkillData skill) =>
        Golfers.GetHaveCharacterSlot(golfer) is not { } ownGolfer || ownGolfer.level < GetLevelLock(golfer, skill)
            || HasUnmetPrerequisite(golfer, skill);

    public static bool CanPay(eCHAR_TYPE golfer, CharacterSkillData skill) => Golfers.GetHaveCharacterSlot(golfer) is { } ownGolfer
        && (skill.PointKind == eCHAR_POINT.NATURE ? ownGolfer.naturePoint : ownGolfer.skillPoint) >= skill.Price;

    /// <summary>Whether a golfer could go on with a skill if it had the points.</summary>
    public bool IsImprovable(eCHAR_TYPE golfer, CharacterSkillData skill) => !IsComplete(golfer, skill) && !IsLocked(golfer, skill);

    public bool CanLearn(eCHAR_TYPE golfer, CharacterSkillData skill) => CanPay(golfer, skill) && IsImprovable(golfer, skill);

    /// <summary>Whether a golfer can learn something for its points of a kind.</summary>
    public bool CanTrain(eCHAR_TYPE golfer, eCHAR_POINT points) =>
        GetAllSkills(golfer).Any(skill => skill.PointKind == points && CanLearn(golfer, skill));

    public bool CanLearnOwnSkill(eCHAR_TYPE golfer) => CanTrain(golfer, eCHAR_POINT.PASSIVE_SKILL);
}
