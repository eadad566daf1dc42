/*
 * Pairs an item type with a count three times, for the cost, the reward on success and the reward
 * on failure.
 */
namespace Plumefrolic;

/// <summary>The price and reward for supporting a team in the finals.</summary>
public sealed class TeamMatchSupport
{
    [ExcelKey("SUPPORT_COUNT")] public int count;
    /// <summary>
    /// The item type of the cost, despite its name; support_cost_count is the amount.
    /// </summary>
    [ExcelKey("SUPPORT_COST_TYPE")] public eITEM_TYPE buffType;
    [ExcelKey("SUPPORT_COST_COUNT")] public int support_cost_count;
    [ExcelKey("SUCCESS_REWARD_TYPE")] public eITEM_TYPE success_reward_type;
    [ExcelKey("SUCCESS_REWARD_COUNT")] public int success_reward_count;
    [ExcelKey("FAIL_REWARD_TYPE")] public eITEM_TYPE fail_reward_type;
    [ExcelKey("FAIL_REWARD_COUNT")] public int fail_reward_count;
}
