using Q4.GAME;

namespace Plumefrolic;

/// <summary>Things to use up that cost a golfer nothing, or nothing after all.</summary>
public sealed class FreeItems(CPlayer golfer)
{
    /// <summary>How often the golfer may still use a thing for nothing: special rules and abilities give some away.</summary>
    /// <param name="timing">By which allowance; with none, all count together.</param>
    public int GetFreeSpendItemCount(SpendItemData item, eSPECIAL_RULE_TIMING timing)
    {
        if (golfer.GetNetPlayer() is not { } participant) return 0;
        SpendItemRecords spent = participant.mRoundingRecords.mSpendRecords;
        InGameSpecialRuleData? rule = SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.FREE, item.table_idx);
        int hole = spent.CheckFreeItemUseHole(item.table_idx, rule is { timing: eSPECIAL_RULE_TIMING.HOLE } ? rule.ruleInfoCount : 0);
        int round = spent.CheckFreeItemUseRound(item.table_idx, (rule is { timing: eSPECIAL_RULE_TIMING.ROUND } ? rule.ruleInfoCount : 0)
            + (GivenBy(item.type) is { } ability ? (int)golfer.GetAbility(ability) : 0));
        return timing switch
        {
            eSPECIAL_RULE_TIMING.HOLE => hole,
            eSPECIAL_RULE_TIMING.ROUND => round,
            eSPECIAL_RULE_TIMING.NONE => hole + round,
            _ => 0,
        };
    }

    /// <summary>A player who lets the golfer play on its own keeps what was meant for his own stroke.</summary>
    public void TakeBackSpendItems()
    {
        if (golfer.PlayerState is < PLAYERSTATE.PS_AIM or > PLAYERSTATE.PS_ACCURACY
            || golfer.GetNetPlayer() is not { mRoundingRecords.mSpendRecords: { IsUsedSpendItem: true } spent }) return;
        spent.RemoveFreeItemCurrentUse();
        spent.RevertUsedSpendItem();
        golfer.Reset();
        SingleRoundingSave.Instance.Save(immediate: true);
    }

    /// <summary>What gives a kind of thing away, if anything does.</summary>
    public static eABILITY_EFFECT? GivenBy(eSPEND_TYPE type) => type switch
    {
        eSPEND_TYPE.WINDSHIELD => eABILITY_EFFECT.FREEWINDCONTROLLER,
        eSPEND_TYPE.PERFECTDRINK => eABILITY_EFFECT.FREEPERFECTDRINK,
        eSPEND_TYPE.PUTTINGGUIDE => eABILITY_EFFECT.FREEPUTTINGGUIDE,
        eSPEND_TYPE.DROPZONEGUIDE => eABILITY_EFFECT.FREEDROPZONEGUIDE,
        eSPEND_TYPE.TEE => eABILITY_EFFECT.FREETEE,
        _ => null,
    };
}
