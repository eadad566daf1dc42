namespace Plumefrolic;

/// <summary>The rewards of all levels of a golfer, fetched one after the other.</summary>
public sealed class UI_CharacterLevelUpReward : UIPopupBase
{
    public Q4Text m_Title;
    public Q4Text m_curLevel;
    public InfinityScrollView m_rewardScrollRect;
    public Q4Button m_TakeButton;
    public Q4Text m_TakeText;

    readonly List<CharacterTypeSetter> m_characterToggle = [];
    eCHAR_TYPE m_curCharType;

    /// <summary>The reward to which the list last scrolled automatically.</summary>
    (eCHAR_TYPE Golfer, int Level) lastAutoScroll;

    /// <param name="metadata">Contains the golfer as "characterIndex".</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        lastAutoScroll = default;
        Object.GetAllInChildren(m_characterToggle);
        foreach (CharacterTypeSetter tab in m_characterToggle)
        {
            tab.Object.Active = Golfers.hasCharacterSlot(tab.charType);
            tab.LeaderSelectCallback = LoadCharacterData;
        }
        eCHAR_TYPE golfer = metadata.Get("characterIndex", Golfers.m_leaderCharacter);
        LoadCharacterData(Golfers.hasCharacterSlot(golfer) ? golfer : eCHAR_TYPE.D01);
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        LoadCharacterData(m_curCharType);
    }

    void LoadCharacterData(eCHAR_TYPE type)
    {
        m_curCharType = type;
        foreach (CharacterTypeSetter tab in m_characterToggle)
        {
            tab.IsActive = tab.charType == type;
            tab.m_News?.Active = Golfers.GetHaveCharacterSlot(tab.charType)?.UnclaimedRewardCount > 0;
        }
        if (Golfers.GetHaveCharacterSlot(type) is not { } golfer) return;
        m_Title.text = CTextData.GetTextFormat("GOLFER_GROWS", CTextData.GetText(golfer.name));
        m_curLevel.text = CTextData.GetTextFormat("GOLFER_REWARDS_WAIT", golfer.level, golfer.UnclaimedRewardCount);
        List<LevelReward> rewards = LevelReward.GetAll(golfer);
        LevelReward? next = rewards.Find(static reward => reward.IsNext);
        int level = next?.Level ?? golfer.level;
        if (lastAutoScroll == (type, level)) m_rewardScrollRect.Show(rewards, resetPosition: false);
        else m_rewardScrollRect.Show(rewards, reward => reward.Level == level);
        lastAutoScroll = (type, level);
        m_TakeButton.Interactable = next is not null;
        m_TakeText.text = next is not null ? CTextData.GetTextFormat("GOLFER_REWARD_TAKE", next.Level)
            : CTextData.GetText(golfer.level < CCharacterLevelData.Instance.GetCharacterMaxLevel()
                ? "GOLFER_REWARD_LATER" : "GOLFER_HIGHEST_LEVEL");
    }

    public void OnClickTake() =>
        Network.GAME_REQ_LEVELUP_REWARD(m_curCharType).AwaitWithButtonDisabled(m_TakeButton, () => LoadCharacterData(m_curCharType));
}
