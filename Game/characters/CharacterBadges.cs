namespace Plumefrolic;

/// <summary>What the player can do for each golfer and caddie, for the badges in the menus.</summary>
static class CharacterBadges
{
    /// <summary>A place in the tree of badges, and whether something is new there.</summary>
    public static IEnumerable<(string Key, Func<bool> HasNews)> NewsChecks =>
        GolferRoster.All.SelectMany(GetConditions)
            .Concat(Enumerable.Range(0, (int)eCADDIE_TYPE.MAX).SelectMany(static caddie => GetConditions((eCADDIE_TYPE)caddie)))
            .Append(("Caddie_Reward", UICaddieReward.CheckRewardAvailable));

    /// <summary>
    /// Badges that show until the player has tried something once: the first skill to learn, and the first caddies without a golfer.
    /// </summary>
    public static IEnumerable<(string Key, Func<bool> IsUnvisited)> FirstVisitChecks =>
        GolferRoster.All.Select(static golfer => ($"{golfer}_Skill",
                (Func<bool>)(() => FirstVisits.IsPending(FirstVisits.Skills) && Skills.CanTrain(golfer, eCHAR_POINT.SKILL))))
            .Concat(Enumerable.Range(0, (int)eCADDIE_TYPE.MAX).Select(static caddie => ($"{(eCADDIE_TYPE)caddie}_Matching",
                (Func<bool>)(() => Golfers.NeedsFirstMatch((eCADDIE_TYPE)caddie)))));

    static (string, Func<bool>)[] GetConditions(eCHAR_TYPE golfer) =>
    [
        ($"{golfer}_Levelup", () => Golfers.GetHaveCharacterSlot(golfer)?.UnclaimedRewardCount > 0),
        ($"{golfer}_Skill", () => Skills.CanTrain(golfer, eCHAR_POINT.SKILL)),
        ($"{golfer}_LevelUpSkill", () => Skills.CanLearnOwnSkill(golfer)),
        ($"{golfer}_Nature", () => Skills.CanTrain(golfer, eCHAR_POINT.NATURE)),
    ];

    static (string, Func<bool>)[] GetConditions(eCADDIE_TYPE caddie) =>
    [
        ($"{caddie}_Evolution", () => Golfers.GetCaddieInfo(caddie) is { } info && CharacterSlotManager.CanEvolve(info)),
        ($"{caddie}_Stat", () => Golfers.GetCaddieInfo(caddie)?.statPoint > 0),
        ($"{caddie}_Skill", () => Golfers.GetFreeSkillSlot(caddie) >= 0),
        ($"{caddie}_Costume", () => Golfers.GetCaddieInfo(caddie) is not null && CharacterSlotManager.HasNewClothes(caddie)),
        ($"{caddie}_Food", () => Golfers.HasNewFood(caddie)),
    ];
}
