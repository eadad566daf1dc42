namespace Plumefrolic;

/// <summary>The rewards of a chapter. More can be added while the window is open.</summary>
public sealed class UI_RewardQuestSymbol : UIPopupBase
{
    public Q4Text m_chapterNumText;
    public UIRect m_DropGrid;

    readonly List<ITEM_INFO> rewards = [];

    public override void OnEnter(Metadata? metadata)
    {
        if (metadata?.Get<ITEM_INFO>("rewardItem") is { } item) AfterResReward(item);
        m_chapterNumText.text = CTextData.GetTextFormat("STORY_CHAPTER_BROUGHT", metadata.Get("chapter", 1u));
        base.OnEnter(metadata);
    }

    /// <summary>Adds a reward. The same items are counted together.</summary>
    public void AfterResReward(ITEM_INFO item)
    {
        rewards.Add(item);
        UI_RewardItem.ShowAll(m_DropGrid,
            [.. rewards.GroupBy(static item => (item.itemType, item.itemId)).Select(UI_RewardPopup.Combine)]);
    }
}
