namespace Q4;

/// <content>The next skills that the player's golfers can learn. The server uses the same rules.</content>
public sealed partial class CharacterSkillManager
{
    public IEnumerable<CharacterSkillData> GetAllSkills(eCHAR_TYPE golfer) =>
        GetSkillsByCharGroup(GetSkillTree(golfer).Select(place => place.group_idx)
        .Concat(GetNatureSkills(golfer).Select(side => side.group_idx)).Concat(GetDefaultSkills(golfer).Select(own => own.skillGroup)));

    public static bool IsComplete(eCHAR_TYPE golfer, CharacterSkillData skill) =>
        Golfers.GetSkillLevel(golfer, skill.group_idx) >= skill.maxSkill;

    /// <summary>The level that a golfer must reach before it can begin with a skill.</summary>
    public int GetLevelLock(eCHAR_TYPE golfer, CharacterSkillData skill) => skill.PointKind == eCHAR_POINT.PASSIVE_SKILL
        ? GetDefaultSkills(golfer).First(own => own.skillGroup == skill.group_idx).unlockLv : skill.openCharacterLevel;

    /// <summary>The skills that unlock this one; one complete skill is enough. A golfer's own skills unlock each other in order.</summary>
    List<CharacterSkillData> GetPrerequisites(eCHAR_TYPE golfer, CharacterSkillData skill)
    {
        if (skill.PointKind == eCHAR_POINT.PASSIVE_SKILL)
            return [.. GetSkillsByCharGroup(GetDefaultSkills(golfer).Select(static own => own.skillGroup)
                .TakeWhile(group => group != skill.group_idx).TakeLast(1))];
        IReadOnlyList<CharacterSkillTree> tree = GetSkillTree(golfer);
        int[] priors = tree.FirstOrDefault(place => place.group_idx == skill.group_idx)?.prior_skill ?? [];
        return [.. GetSkillsByCharGroup(tree.Where(place => priors.Contains(place.idx)).Select(static place => place.group_idx))];
    }

    public bool HasPrerequisite(eCHAR_TYPE golfer, CharacterSkillData skill) => GetPrerequisites(golfer, skill).Count > 0;

    public bool HasUnmetPrerequisite(eCHAR_TYPE golfer, CharacterSkillData skill) =>
        GetPrerequisites(golfer, skill) is { Count: > 0 } priors && !priors.Exists(prior => IsComplete(golfer, prior));

    public bool IsLocked(eCHAR_TYPE golfer, CharacterSkillData skill) =>
        Golfers.GetHaveCharacterSlot(golfer) is not { } own || own.level < GetLevelLock(golfer, skill)
            || HasUnmetPrerequisite(golfer, skill);

    public static bool CanPay(eCHAR_TYPE golfer, CharacterSkillData skill) => Golfers.GetHaveCharacterSlot(golfer) is { } own
        && (skill.PointKind == eCHAR_POINT.NATURE ? own.naturePoint : own.skillPoint) >= skill.Price;

    /// <summary>Whether a golfer could go on with a skill if it had the points.</summary>
    public bool CanGrow(eCHAR_TYPE golfer, CharacterSkillData skill) => !IsComplete(golfer, skill) && !IsLocked(golfer, skill);

    public bool CanLearn(eCHAR_TYPE golfer, CharacterSkillData skill) => CanPay(golfer, skill) && CanGrow(golfer, skill);

    /// <summary>Whether a golfer can learn something for its points of a kind.</summary>
    public bool CanTrain(eCHAR_TYPE golfer, eCHAR_POINT points) =>
        GetAllSkills(golfer).Any(skill => skill.PointKind == points && CanLearn(golfer, skill));

    public bool CanLearnOwn(eCHAR_TYPE golfer) => CanTrain(golfer, eCHAR_POINT.PASSIVE_SKILL);
}
