namespace Plumefrolic;

/// <summary>What a chapter has brought. What comes while it is shown joins it.</summary>
public sealed class UI_RewardQuestSymbol : UIPopupBase
{
    public Q4Text m_chapterNumText;
    public UIRect m_DropGrid;

    readonly List<ITEM_INFO> gathered = [];

    public override void OnEnter(Metadata? metadata)
    {
        if (metadata?.Get<ITEM_INFO>("rewardItem") is { } item) AfterResReward(item);
        m_chapterNumText.text = CTextData.GetTextFormat("STORY_CHAPTER_BROUGHT", metadata.Get("chapter", 1u));
        base.OnEnter(metadata);
    }

    /// <summary>More of the same is counted with it.</summary>
    public void AfterResReward(ITEM_INFO item)
    {
        gathered.Add(item);
        UI_RewardItem.ShowAll(m_DropGrid,
            [.. gathered.GroupBy(static thing => (thing.itemType, thing.itemId)).Select(UI_RewardPopup.Sum)]);
    }
}
