namespace Plumefrolic;

/// <content>Golfers and items, sent once after each login.</content>
public sealed partial class CNetwork
{
    void OnGameAnsCharListInfo(sGAME_ANS_CHARLIST_INFO msg)
    {
        if (!AcceptOrLeave(msg) || msg.count == 0) return;
        Golfers.SetServerCharacterInfo(msg);
        Golfers.SetServerSkillInfo(msg);
        Campus.CheckAllUnlock();
        Decks.Data.ImportMultiDeckFromServer(msg.charDeckInfos);
    }

    void OnGameAnsGearsInfo(sGAME_ANS_GEARS_INFO msg)
    {
        if (!AcceptOrLeave(msg)) return;
        foreach (GEARITEM gear in msg.gearAllList.SelectMany(gears => gears)) Inventory.SetServerGearItem(gear, isNew: false);
    }

    void OnGameAnsGearScrollInfo(sGAME_ANS_GEAR_SCROLL_INFO msg)
    {
        if (AcceptOrLeave(msg))
            msg.gearScrollInfos.ForEach(static scroll => Inventory.SetServerGearScroll(scroll, isNew: false, isAdd: false));
    }

    void OnGameAnsGearPieceInfo(sGAME_ANS_GEAR_PIECE_INFO msg)
    {
        if (AcceptOrLeave(msg)) msg.gearPieceInfos.ForEach(static piece => Inventory.SetServerGearPiece(piece, isNew: false, isAdd: false));
    }

    void OnGameAnsSkillCardInfo(sGAME_ANS_SKILL_CARD_INFO msg)
    {
        if (AcceptOrLeave(msg)) msg.skillCardInfos.ForEach(static card => Inventory.SetServerSkillCard(card, isNew: false));
    }

    void OnGameAnsCostumeInfo(sGAME_ANS_COSTUME_INFO msg)
    {
        if (AcceptOrLeave(msg)) msg.costumes.ForEach(static costume => Inventory.SetServerCostumeInfo(costume));
    }

    void OnGameAnsTicketInfo(sGAME_ANS_TICKET_INFO msg)
    {
        if (Accept(msg)) msg.ticketInfos.ForEach(static ticket => Inventory.SetServerTicket(ticket, isNew: false, isAdd: false));
    }

    void OnGameAnsSpendInfo(sGAME_ANS_SPEND_INFO msg)
    {
        if (Accept(msg)) msg.spendInfos.ForEach(static item => Inventory.SetServerSpendItemInfo(item, isNew: false, isAdd: false));
    }
}
