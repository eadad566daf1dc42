namespace Plumefrolic;

/// <summary>The rules for all matches.</summary>
public sealed class MatchRule
{
    [ExcelKey("ID")] public int mId;
    [ExcelKey("SEASON_CYCLE")] public eMATCH_SEASON_CYCLE season_cycle = eMATCH_SEASON_CYCLE.WEEK;

    /// <summary>The grade that only meets recorded opponents. Defeats don't make them easier.</summary>
    [ExcelKey("SINGLEMATCH")] public eMATCH_GRADE single_match;

    /// <summary>How many keys fill the cup-in box.</summary>
    [ExcelKey("CUPIN_BOX_KEY")] public int cupin_box_key;

    /// <summary>Seconds for a stroke, and for the stroke after a penalty.</summary>
    [ExcelKey("SHOT_TIME")] public ushort shotTime = 40;
    [ExcelKey("PENALTY_TIME")] public ushort penaltyTime = 10;

    /// <summary>The row with the limits for consumables on an extra hole.</summary>
    [ExcelKey("SD_SPEND_LIMIT")] public int suddenDeathSpendLimit;

    /// <summary>Whether special skills are disabled on an extra hole.</summary>
    [ExcelKey("SD_FIELD_SKILL_LIMIT")] public bool suddenDeathSkillLimit;

    [ExcelKey("SD_DESC")][TextKey] public string suddenDeathTipText = "";
}
