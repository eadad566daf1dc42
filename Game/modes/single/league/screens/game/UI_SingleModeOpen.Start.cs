namespace Plumefrolic;

/// <content>The price of a round, and its start.</content>
public sealed partial class UI_SingleModeOpen
{
    NextLeagueTry NextTry => new(m_curSingleGame);

    void ShowStart()
    {
        SINGLE_MAIN_ITEM_STATE state = LeagueData.GetState(m_curSingleGame);
        bool isOpen = NextTry.IsPossible;
        Price price = NextTry.Price;
        m_StartText.TextKey = state == SINGLE_MAIN_ITEM_STATE.COMPLETE ? "SINGLEMODE_068" : "SINGLEMODE_028";
        m_StartButton.Interactable = isOpen && price.IsAffordable;
        bool isFree = price.Count == 0;
        UIUtil.ChangeSprite("Icons/", isFree ? "check" : "coin", m_CostIcon);
        m_CostIcon.Color = isFree ? LeagueColors.Mint : Color.White;
        m_CostIcon.Object.Active = isOpen;
        m_Cost.text = state switch
        {
            SINGLE_MAIN_ITEM_STATE.NOT_OPEN => LeagueTexts.OpeningCondition(m_curSingleGame),
            _ when !isOpen => CTextData.GetText("LEAGUE_NO_TRIES"),
            _ when isFree => NextTry.FreeText,
            _ => $"{price.Count:N0}",
        };
        m_Cost.KeepsColorWhenDisabled = isOpen && !price.IsAffordable;
        m_Cost.Color = m_Cost.KeepsColorWhenDisabled ? LeagueColors.Coral : LeagueColors.Ink;
    }

    public void OnClickStart() => NextTry.Start(m_StartButton, OnStartRefused, onRequest: () => isLeaving = true);

    void OnStartRefused()
    {
        isLeaving = false;
        Refresh();
    }

    /// <summary>The treats and a friend's golfer are reset, because they are chosen for this round only.</summary>
    public override void OnExit()
    {
        League.ResetBuffBoosterState();
        League.Guest = null;
        base.OnExit();
    }
}
