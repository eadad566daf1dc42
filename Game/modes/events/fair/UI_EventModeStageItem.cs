namespace Plumefrolic;

/// <summary>One of a fair's games: done, the next one, or still closed. When the fair ends, all of them close.</summary>
public sealed class UI_EventModeStageItem : InfinityCell<EventModeStageTable>
{
    public Image image;
    public Q4Text stageNumber;
    public Q4Text stageName;
    public UI_RewardItem rewardSlot;

    /// <summary>The next game shows neither of them, because it can be played.</summary>
    [Optional] public SceneObject? progressDone;

    [Optional] public SceneObject? progressWill;
    [Optional] public Q4Text? m_After;

    EventModeStageTable stage;

    protected override void Show(EventModeStageTable entry)
    {
        stage = entry;
        Object.Name = $"Game{entry.stage}";
        PlayQuestInfoData? quest = PlayQuests.GetPlayInfoData(entry.play_quest_id);
        stageNumber.text = $"{entry.stage}";
        stageName.TextKey = quest?.stageName ?? "";
        UIUtil.ChangeSprite("Icons/", entry.img, image);
        (bool isOpened, bool isDone) = (Fairs.IsOpened(), entry.stage <= Fairs.GetLastClearStageIndex());
        progressDone?.Active = isOpened && isDone;
        progressWill?.Active = !isOpened || !isDone;
        m_After?.text = isOpened ? CTextData.GetTextFormat("FAIR_AFTER_GAME", entry.stage - 1) : CTextData.GetText("FAIR_GAME_CLOSED");
        SetReward(quest, isDone);
    }

    /// <summary>Shows the reward for the first time, until the game has been finished.</summary>
    void SetReward(PlayQuestInfoData? quest, bool isDone)
    {
        PlayQuestRewardData? reward = quest?.GetFirstRewardDatas().FirstOrDefault() ?? quest?.GetRewardDatas().FirstOrDefault();
        rewardSlot.Object.Active = reward is not null && !isDone;
        if (reward is not null) reward.ShowOn(rewardSlot);
    }

    public void onClick()
    {
        if (!Fairs.IsOpened()) return;
        if (stage.stage > Fairs.GetLastClearStageIndex() + 1)
        {
            Windows.ShowInstancePopup("EVENT_MODE_MESSAGE_2");
            return;
        }
        Fairs.CurrentStageTable = stage;
        Windows.ShowPopupPlayQuestMainPopup(stage.play_quest_id, eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT);
    }
}
