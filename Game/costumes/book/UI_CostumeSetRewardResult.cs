namespace Plumefrolic;

/// <summary>Everything that a golfer's complete sets have given so far.</summary>
public sealed class UI_CostumeSetRewardResult : UIPopupBase
{
    public Q4Text m_Message;
    public UIRect m_Rewards;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        List<ITEM_INFO> takenRewards = [.. CostumeBookPage.GetPages(Golfers.CurrentCharacter)
            .Where(static page => page.State == COSTUME_BOOK_SLOT_BTN_STATE.REWARD_FINISH).Select(static page => page.Reward)];
        m_Message.text = takenRewards.Count == 0 ? CTextData.GetText("COSTUME_SETS_NONE")
            : CTextData.GetTextFormat("COSTUME_SETS_DONE", takenRewards.Count);
        UI_RewardItem.ShowAll(m_Rewards, UI_RewardPopup.GetTotalReawrdList(takenRewards));
    }
}
