namespace Plumefrolic;

/// <summary>A game of a fair, or a stop of the weekly challenge, before it starts: its missions, rules and rewards.</summary>
public sealed partial class UI_PlayQuestStagePopup : TaskPreviewPopup
{
    public Q4Text questName;
    public Q4Text missionCondition;
    public SceneObject ruleIcon;
    public SceneObject noRule;
    public SceneObject firstSection;
    public UIRect firstRewards;
    public UIRect normalRewards;
    public Q4Text m_Opens;

    /// <summary>The first mission, and the one for repeated rounds.</summary>
    public UITabs m_Missions;
    public SceneObject m_MissionLock;

    PlayQuestInfoData quest = PlayQuestInfoData.NULL;
    eSINGLE_GAME_MODE mode;

    bool IsFair => mode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT;

    protected override eDeckType DeckType => PlayQuestManager.GetDeckType(mode);

    protected override bool ShowsGolferOrder => !IsFair;

    protected override InGameMissionData? MainMission => quest.GetMainMissionData(IsCleared);

    bool IsCleared => PlayQuestManager.IsCleared(quest.questIndex, mode);

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        (quest, mode) = (PlayQuests.CurrentPlayQuest, metadata.Get("SingleGameMode", eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT));
        questName.text = quest.ClearCount > 0
            ? $"{CTextData.GetText(quest.stageName)}  ·  {CTextData.GetTextFormat("PLAY_QUEST_PLAYED", quest.ClearCount)}"
            : CTextData.GetText(quest.stageName);
        m_Missions.Object.Active = quest.HasClearedMission;
        m_Missions.Current = IsCleared ? 1 : 0;
        m_MissionLock.Active = !IsCleared;
        ShowMission(IsCleared);
        SetRewardInfo();
        SetSpecialRuleInfo();
        SetStageInfo(quest.stageIndex);
        if (mode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI && Dome.LoadLocalDeckData())
            Golfers.SetCharacterDeck(DeckType, Dome.LocalDeckData!.localDeck);
        SetMemberInfo();
        SetTicket();
        if (IsFair && Enum.TryParse($"EVENTMODE_STAGE{Fairs.CurrentStageTable?.stage}_ENTER", out eStartTutorialType tutorial))
            Quests.CheckTutorialStartType(tutorial, openedPopup: this);
    }

    public void OnMissionToggle(int tab) => ShowMission(isCleared: tab == 1);

    public void OnMissionLock() => Windows.ShowInstancePopup("EVENT_MODE_MESSAGE_8");

    /// <summary>Shows both missions in one text.</summary>
    void ShowMission(bool isCleared)
    {
        string?[] descriptions = [quest.GetMainMissionData(isCleared)?.GetDescription(isOneLine: false),
            quest.GetSubMissionData()?.GetDescription(isOneLine: false)];
        missionCondition.text = string.Join("\n", descriptions.Where(static description => description is not null));
    }

    void SetRewardInfo()
    {
        IReadOnlyList<PlayQuestRewardData> firstRewardData = quest.GetFirstRewardDatas();
        firstSection.Active = firstRewardData.Count > 0;
        ShowRewards(firstRewards, firstRewardData, IsCleared);
        ShowRewards(normalRewards, quest.GetRewardDatas(), isReceived: false);
        m_Opens.text = !IsCleared && quest.GetUnlockData() is { } unlock
            ? CTextData.GetTextFormat("PLAY_QUEST_OPENS", CTextData.GetText(unlock.contentsName)) : "";
        if (Dome.GetStageByPlayQuest(quest.questIndex) is { tpPoint: > 0 } stop && !IsFair) AddPoints(stop, firstRewardData.Count);
    }

    static void ShowRewards(UIRect row, IReadOnlyList<PlayQuestRewardData> rewards, bool isReceived)
    {
        foreach (UI_RewardItem icon in PlayQuestRewardData.ShowAll(row, rewards)) icon.SetReceived(isReceived);
    }

    /// <summary>Adds the campus points to the rewards.</summary>
    void AddPoints(TriModeInfoData stop, int rewardCount)
    {
        UI_RewardItem icon = UIUtil.ResizeChildren<UI_RewardItem>(firstRewards, rewardCount + 1)[rewardCount];
        icon.SetRewardNotItem(CampusRewards.CreatePointsInfo(stop.tpPoint));
        icon.SetReceived(IsCleared);
    }

    void SetSpecialRuleInfo()
    {
        InGameSpecialRuleData[] rules = [.. quest.GetSpecialRuleDatas().Where(static rule => rule.display)];
        List<UI_PlayQuestSpecialRuleIcon> icons = UIUtil.CreateGameObject<UI_PlayQuestSpecialRuleIcon>(ruleIcon, rules.Length);
        for (int i = 0; i < icons.Count; i++) icons[i].SetData(rules[i]);
        noRule.Active = rules.Length == 0;
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        SetMemberInfo();
        SetTicket();
    }
}

public static class PlayQuestWindows
{
    /// <summary>Opens the preview of a task, and sets it as the task of the next round.</summary>
    public static UIPopupBase? ShowPopupPlayQuestMainPopup(this UIWindowManager windows, int quest, eSINGLE_GAME_MODE mode)
    {
        PlayQuests.SetCurrentPlayQuest(quest, PlayQuestManager.IsCleared(quest, mode));
        return PlayQuests.HasPlayQuest
            ? windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_playQuest_Stage", new Metadata { { "SingleGameMode", mode } }) : null;
    }
}
