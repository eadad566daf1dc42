namespace Plumefrolic;

/// <content>The round of a trick, which may go on after the program was closed.</content>
public sealed partial class LearningModeManager
{
    public const string LEARNING_LOCALDATA = "LEARNING_MODE_COMMON_FILE";

    /// <summary>The skill that may be used with each ball of the current near-pin round. It is one of the hole's skills.</summary>
    public SKILL NearPinSkill { get; private set; } = SKILL.NONE;

    /// <summary>When the trick of the current round closes.</summary>
    DateTime roundEnd = DateTime.MaxValue;

    /// <summary>Selects a level, with the stage of the current period.</summary>
    public void SelectLevel(LearningModeTable trick, LearningModeGameTable level)
    {
        (CurrentModeTable, CurrentGameTable) = (trick, level);
        roundEnd = trick.Times.GetSchedule(Now).EndTime;
        PlayQuests.SetCurrentPlayQuest(GetQuestId(trick, level), isCleared: false);
        NearPinSkill = DrawSkill(trick, level);
    }

    static SKILL DrawSkill(LearningModeTable trick, LearningModeGameTable level) => level.gameRule == eGAME_RULE.NEARPIN
        && GetStage(trick, level) is { } stage && stage.GetHoleByIndex(1) is { } hole
        && stage.GetFieldEventType(hole) is { skilllist: { Count: > 0 } skills }
            ? skills[RandomSource.Shared.Range(0, skills.Count)] : SKILL.NONE;

    static int GetQuestId(LearningModeTable trick, LearningModeGameTable level) =>
        level.Quest_Id[trick.Times.GetStageNumber(Now, level.Quest_Id.Length) - 1];

    /// <summary>The stage of a level in the current period.</summary>
    public static CStage? GetStage(LearningModeTable trick, LearningModeGameTable level) =>
        PlayQuests.GetPlayInfoData(GetQuestId(trick, level)) is { } quest
            ? CStageData.Instance.GetStage(quest.stageIndex) : null;

    /// <summary>Saves the selected level at the start of its round.</summary>
    public bool SaveLocalData() => Saves.Save(LEARNING_LOCALDATA, new LearningModeLocalData
    {
        m_GameTableGroup = CurrentModeTable?.gameGroup ?? 0, m_GameTablelevel = CurrentGameTable?.level ?? 0, End = roundEnd,
        m_NearPinSkill = NearPinSkill,
    });

    /// <summary>Restores the trick of an interrupted round.</summary>
    /// <returns>False if this device has none saved, or if the trick has closed.</returns>
    public bool LoadLocalData()
    {
        if (Saves.Load<LearningModeLocalData>(LEARNING_LOCALDATA) is not { } saved || saved.End < Now
            || GetLearningModeTable(saved.m_GameTableGroup) is not { } trick) return false;
        CurrentModeTable = trick;
        CurrentGameTable = levels[trick.gameGroup].FirstOrDefault(level => level.level == saved.m_GameTablelevel);
        (roundEnd, NearPinSkill) = (saved.End, saved.m_NearPinSkill);
        return CurrentGameTable is not null;
    }

    /// <summary>Whether the trick has closed while the player was at it.</summary>
    public bool IsCurrentModeEnd() => roundEnd < Now;

    /// <summary>Whether the player has passed some holes, but not all, and has another try.</summary>
    public bool IsNetworkContinuePopup() => TriesLeft > 1 && Room.CurGameRule is GameRuleHoleCut rule
        && rule.GetSuccessHoleCount() is > 0 and var passedHoles && passedHoles < Terrain.mCurStage.HoleCount;
}
