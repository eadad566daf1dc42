namespace Plumefrolic;

/// <content>Tries: there are a few each time that a trick opens, and some more for money.</content>
public sealed partial class LearningModeManager
{
    /// <summary>The reason why the level can't be played now; null if it can.</summary>
    public string? GetRefusal(LearningModeTable trick, LearningModeGameTable level)
    {
        if (!IsOpen(trick)) return GetTimeText(trick);
        if (IsLevelOpen(trick, level))
            return GetLearningModeInfo(trick).currentEntryCnt > 0 ? null : CTextData.GetText("LEARNING_MODE_018");
        LearningModeGameTable previousLevel = levels[trick.gameGroup].First(row => row.level == Math.Max(level.level - 1, 1));
        return CTextData.GetTextFormat("OPEN_RESULT_GRADE", previousLevel.open_result_grade, previousLevel.level);
    }

    public bool IsBuyTicket(LearningModeTable trick) => GetLearningModeInfo(trick) is { currentEntryCnt: 0 } info
        && info.purchaseEntryCnt < trick.enterBuyLimite && trick.enterResetCount > 0 && IsOpen(trick);

    public void OnBuyTicket(LearningModeTable trick)
    {
        UIWindowManager? windows = Windows;
        if (!IsBuyTicket(trick))
        {
            windows?.ShowInstancePopupText(CTextData.GetText("LEARNING_MODE_017"));
            return;
        }
        windows?.ShowBuyItemPopup(new BuyOffer(eITEM_TYPE.NONE, 0, trick.enterBuyType, trick.enterBuyCost)
        {
            Name = CTextData.GetText("LEARNING_MODE_014"),
            Picture = "ticket-pin",
            Desc = CTextData.GetTextFormat("LEARNING_MODE_015", trick.enterBuyResetCount)
                + "\n" + CTextData.GetTextFormat("LEARNING_MODE_016", trick.enterBuyLimite - GetLearningModeInfo(trick).purchaseEntryCnt,
                    trick.enterBuyLimite),
            Buy = _ => Network.GAME_REQ_LEARNING_MODE_ENTRY(trick.gameGroup).Await(),
        });
    }

    /// <summary>The tries left for the current trick, including the one in use.</summary>
    int TriesLeft => CurrentModeTable is { } trick ? GetLearningModeInfo(trick).currentEntryCnt : 0;

    /// <summary>Updates the tries after the server has sold some.</summary>
    public void AddEntries(long group, byte triesLeft)
    {
        if (!m_LearningModeInfos.TryGetValue(group, out LEARNING_MODE_INFO? info)) return;
        info.currentEntryCnt = triesLeft;
        info.purchaseEntryCnt++;
    }
}
