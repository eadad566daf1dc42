namespace Plumefrolic;

/// <content>The buttons round the team: the defence, tickets, and windows with information.</content>
public sealed partial class UITeamMatchMain
{
    public void OnClickBuffCourseInfo() => Windows.ShowPopupTeamMatchCourseInfo();

    /// <summary>The caddie with the season's bonus shows how much it helps.</summary>
    public void OnClickCaddieSelect() => m_caddieBuff.ShowBubble();

    public void OnClickTeamMatchShop() => Windows.ShowPopupTeamMatchShop();

    public void OnClickGradeInfo() => Windows.ShowPopupTeamMatchGradeInfo();

    public void OnClickSeasonInfo() => Windows.ShowPopupTeamMatchSeasonInfo();

    public void OnClickRecordInfo() => Windows.ShowPopupTeamMatchRecordInfo();

    /// <summary>
    /// The defence is stored on the server. Until the player has chosen one, the server derives it from the player's golfers and leader.
    /// </summary>
    public void OnClickSetDefense()
    {
        m_defenseButton.Interactable = false;
        Network.GAME_REQ_TEAM_RANK_DEFENCE_DECK().Await(() =>
        {
            m_defenseButton.Interactable = true;
            Windows.ShowPopupTeamMatchDefense();
        }, onRefused: () => m_defenseButton.Interactable = true);
    }

    /// <summary>The first tickets of a day cost gold, the next ones gems.</summary>
    public void OnClickBuyTicket()
    {
        (TeamMatchTicket ticket, int boughtCount) = (TeamMatches.TeamMatchTicket, TeamMatches.ServerInfoData.ticketBuyCount);
        bool isSoldOut = boughtCount >= ticket.BuyTicketTotalLimit;
        bool costsGold = boughtCount < ticket.buy_limit_gold;
        Windows.ShowBuyItemPopup(new BuyOffer(eITEM_TYPE.TICKET, ticket.id, costsGold ? eITEM_TYPE.GOLD : eITEM_TYPE.CASH,
            costsGold ? ticket.buy_cost_gold : ticket.buy_cost_cash)
        {
            Desc = isSoldOut ? CTextData.GetTextFormat("TEAM_NO_MORE_TICKETS",
                // the server's midnight is at another local time
                ServerClock.GetRemainTimeString(TeamMatches.ServerInfoData.ticketResetDate, eTIME_FORMAT.BUY_REMAIN))
                : CTextData.GetTextFormat("TEAM_TICKETS_BOUGHT", boughtCount, ticket.BuyTicketTotalLimit),
            IsSoldOut = isSoldOut,
            Buy = static _ => BuyTicket(),
        });
    }

    /// <summary>The offer ends at midnight, because the new day brings free tickets first.</summary>
    static void BuyTicket()
    {
        if (TeamMatches.HasNewTickets) Windows.ShowInstancePopup("NERR_SALE_ITEMS_ENDED");
        else Network.GAME_REQ_TEAM_RANK_BUY_TICKET(TeamMatches.ServerInfoData.seasonId).Await(); // the next one may have another price
    }
}
