using Q4.GAME;

namespace Plumefrolic;

/// <summary>Consumable items that a golfer can use for free.</summary>
public sealed class FreeItems(CPlayer golfer)
{
    /// <summary>How often the golfer can still use an item for free, through special rules and abilities.</summary>
    /// <param name="timing">The allowance to check; NONE for the sum of all.</param>
    public int GetFreeSpendItemCount(SpendItemData item, eSPECIAL_RULE_TIMING timing)
    {
        if (golfer.GetNetPlayer() is not { } participant) return 0;
        SpendItemRecords spent = participant.mRoundingRecords.mSpendRecords;
        InGameSpecialRuleData? rule = SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.FREE, item.table_idx);
        int hole = spent.CheckFreeItemUseHole(item.table_idx, rule is { timing: eSPECIAL_RULE_TIMING.HOLE } ? rule.ruleInfoCount : 0);
        int round = spent.CheckFreeItemUseRound(item.table_idx, (rule is { timing: eSPECIAL_RULE_TIMING.ROUND } ? rule.ruleInfoCount : 0)
            + (GetFreeUseEffect(item.type) is { } ability ? (int)golfer.GetAbility(ability) : 0));
        return timing switch
        {
            eSPECIAL_RULE_TIMING.HOLE => hole,
            eSPECIAL_RULE_TIMING.ROUND => round,
            eSPECIAL_RULE_TIMING.NONE => hole + round,
            _ => 0,
        };
    }

    /// <summary>
    /// Gives back the items used for the current stroke, because the player has switched to automatic play before striking.
    /// </summary>
    public void TakeBackSpendItems()
    {
        if (golfer.PlayerState is < PLAYERSTATE.PS_AIM or > PLAYERSTATE.PS_ACCURACY
            || golfer.GetNetPlayer() is not { mRoundingRecords.mSpendRecords: { IsUsedSpendItem: true } spent }) return;
        spent.RemoveFreeItemCurrentUse();
        spent.RevertUsedSpendItem();
        golfer.Reset();
        SingleRoundingSave.Instance.Save(immediate: true);
    }

    /// <summary>The ability that gives this type of item for free, if there is one.</summary>
    public static eABILITY_EFFECT? GetFreeUseEffect(eSPEND_TYPE type) => type switch
    {
        eSPEND_TYPE.WINDSHIELD => eABILITY_EFFECT.FREEWINDCONTROLLER,
        eSPEND_TYPE.PERFECTDRINK => eABILITY_EFFECT.FREEPERFECTDRINK,
        eSPEND_TYPE.PUTTINGGUIDE => eABILITY_EFFECT.FREEPUTTINGGUIDE,
        eSPEND_TYPE.DROPZONEGUIDE => eABILITY_EFFECT.FREEDROPZONEGUIDE,
        eSPEND_TYPE.TEE => eABILITY_EFFECT.FREETEE,
        _ => null,
    };
}
