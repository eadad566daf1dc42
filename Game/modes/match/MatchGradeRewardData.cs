namespace Q4;

/// <summary>A step of the season's track: the points that reach it, and what it brings.</summary>
public sealed class MatchGradeRewardData
{
    /// <summary>Its place in the table, from 1.</summary>
    [ExcelKey("ID")] public uint id;

    [ExcelKey("GRADE")] public eMATCH_GRADE grade;
    [ExcelKey("TIER")] public int gradeLevel;
    [ExcelKey("LP")] public int ladderPoint;

    /// <summary>What the step unlocks when its prize is collected for the first time.</summary>
    [ExcelKey("BENEFIT_MENU_TYPE")] public eMATCH_PROGRESS_BENEFIT benefitType = eMATCH_PROGRESS_BENEFIT.DEFAULT;
    [ExcelKey("BENEFIT_SECRET")] public string benefitSecretId = "";
    [ExcelKey("BENEFIT_TITLE")][TextKey] public string benefitTitle = "";

    /// <summary>The menu that is unlocked; DEFAULT for none.</summary>
    public eMENU_MODE UnlockedMenu => benefitType switch
    {
        eMATCH_PROGRESS_BENEFIT.TOUR_MODE or eMATCH_PROGRESS_BENEFIT.TOUR_MODE_PRO_LEAGUE => eMENU_MODE.TOUR_MODE,
        eMATCH_PROGRESS_BENEFIT.MINIGAME_MODE => eMENU_MODE.MINIGAME_MODE,
        eMATCH_PROGRESS_BENEFIT.MATCH_SWITCH_MODE => eMENU_MODE.MATCH_SWITCH_MODE,
        eMATCH_PROGRESS_BENEFIT.SINGLE_LEAGUE_DIFFICULT_SELECT => eMENU_MODE.SINGLE_LEAGUE_DIFFICULT_SELECT,
        _ => eMENU_MODE.DEFAULT,
    };

    /// <summary>Keys first, then the prize.</summary>
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE[] rewardTypes = [];
    [ExcelKey("REWARD_ID")] public uint[] rewardIds = [];
    [ExcelKey("REWARD_NCOUNT")] public int[] rewardCounts = [];
    [ExcelKey("REWARD_NCOUNT_2_DISPLAY")] public int rewardDisplayCount;
    [ExcelKey("REWARD_DISPLAY_SCALE")] public float rewardIconScale = 1f;
    [ExcelKey("REWARD_TEXT")][TextKey] public string rewardTexKeyword = "";

    public bool HasReward => rewardTypes.Length == 2 && rewardTypes.Any(static type => type != eITEM_TYPE.NONE);
}
