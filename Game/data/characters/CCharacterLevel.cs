/*
 * Describes a band of levels that share one experience cost and one set of rewards.
 * CCharacterLevelData finds the band for a level and spreads the bands out into a list with one
 * entry per level.
 */
namespace Plumefrolic;

/// <summary>A range of levels with the same cost and rewards.</summary>
public sealed class CCharacterLevel
{
    [ExcelKey("LEVEL_MIN")] public int levelmin;
    /// <summary>
    /// Included in the range, so levels 1 to 3 are three levels.
    /// </summary>
    [ExcelKey("LEVEL_MAX")] public int levelmax;
    /// <summary>
    /// The cost of each single level, not of the whole range: 100 for levels 1 to 3 means 100 each.
    /// </summary>
    [ExcelKey("EXP")] public int exp;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("D01_REWARD")] public int rewardIndex01;
    [ExcelKey("D02_REWARD")] public int rewardIndex02;
    [ExcelKey("D03_REWARD")] public int rewardIndex03;
    [ExcelKey("D04_REWARD")] public int rewardIndex04;
    [ExcelKey("D06_REWARD")] public int rewardIndex06;
    [ExcelKey("REWARD_VALUE")] public uint rewardValue;
    [ExcelKey("SP_OUT_VALUE")] public int skillPointValue;
    [ExcelKey("NP_OUT_VALUE")] public int natureSkillPointValue;
    [ExcelKey("STAMINA_VALUE")] public int staminaValue;

    /// <summary>The id of a golfer's reward; 0 if there is none.</summary>
    public int GetReward(eCHAR_TYPE type) => type switch
    {
        eCHAR_TYPE.D01 => rewardIndex01,
        eCHAR_TYPE.D02 => rewardIndex02,
        eCHAR_TYPE.D03 => rewardIndex03,
        eCHAR_TYPE.D04 => rewardIndex04,
        eCHAR_TYPE.D06 => rewardIndex06,
        _ => 0,
    };
}
