namespace Plumefrolic;

/// <summary>How a season of the near-pin game is played.</summary>
public sealed class MinigameRule
{
    [ExcelKey("ID")] public int id;

    /// <summary>Every ball may be played with it.</summary>
    [ExcelKey("SKILL_IDX")] public SKILL skillType = SKILL.NONE;

    /// <summary>It is chosen for each ball, and can't be put away.</summary>
    [ExcelKey("SKILL")] public bool invokeSkillByForce;

    /// <summary>Else the players must feel it.</summary>
    [ExcelKey("WIND")] public bool showWindUI = true;

    [ExcelKey("SPEND_ITEM")] public int spendCountLimitIndex;

    // No golfer plays with more power, control or impact than this.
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
