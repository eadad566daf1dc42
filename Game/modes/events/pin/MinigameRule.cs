namespace Plumefrolic;

/// <summary>How a season of the near-pin game is played.</summary>
public sealed class MinigameRule
{
    [ExcelKey("ID")] public int id;

    /// <summary>The skill that may be used with every ball.</summary>
    [ExcelKey("SKILL_IDX")] public SKILL skillType = SKILL.NONE;

    /// <summary>Whether the skill is always selected and can't be put away.</summary>
    [ExcelKey("SKILL")] public bool invokeSkillByForce;

    /// <summary>Whether the wind is displayed.</summary>
    [ExcelKey("WIND")] public bool showWindUI = true;

    [ExcelKey("SPEND_ITEM")] public int spendCountLimitIndex;

    // The highest power, control and impact that count.
    [ExcelKey("P_LIMITED")] public uint pLimited;
    [ExcelKey("C_LIMITED")] public uint cLimited;
    [ExcelKey("I_LIMITED")] public uint iLimited;

    /// <summary>Rounds a day that cost nothing.</summary>
    [ExcelKey("FREE_PLAY")] public uint freePlayCount;

    // What the first one after them costs, and how much more each next one
    [ExcelKey("CHARGE_TYPE")] public eITEM_TYPE playCurrencyType;
    [ExcelKey("CHARGE_VALUE")] public uint playCurrencyAmount;
    [ExcelKey("CHARGE_NEXTCOUNT")] public uint rateOfRiseAsPlayCount;
}
