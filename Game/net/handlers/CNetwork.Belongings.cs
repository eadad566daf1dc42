/*
 * Takes the answers that list what the player owns and passes each entry to the inventory, or to
 * the slot manager for golfers. Nothing is stored unless the check at the start of the handler
 * succeeds. Tickets and spendable items go through Accept, the other lists through AcceptOrLeave.
 */
namespace Plumefrolic;

/// <content>Golfers and belongings, told once after each login.</content>
public sealed partial class CNetwork
{
    static InventoryManager Inventory => InventoryManager.Instance;

    void OnGameAnsCharListInfo(sGAME_ANS_CHARLIST_INFO msg)
    {
        // A count of zero leaves the slots as they are.
        if (AcceptOrLeave(msg) && msg.count > 0) CharacterSlotManager.Instance.SetServerCharacterInfo(msg);
    }

    void OnGameAnsGearsInfo(sGAME_ANS_GEARS_INFO msg)
    {
        // Gears come as lists within a list, so they are flattened before each one is stored.
        if (AcceptOrLeave(msg)) msg.gearAllList.SelectMany(gears => gears).ToList().ForEach(Inventory.SetServerGearItem);
    }

    void OnGameAnsGearScrollInfo(sGAME_ANS_GEAR_SCROLL_INFO msg)
    {
        if (AcceptOrLeave(msg)) msg.gearScrollInfos.ForEach(Inventory.SetServerGearScroll);
    }

    void OnGameAnsGearPieceInfo(sGAME_ANS_GEAR_PIECE_INFO msg)
    {
        if (AcceptOrLeave(msg)) msg.gearPieceInfos.ForEach(Inventory.SetServerGearPiece);
    }

    void OnGameAnsSkillCardInfo(sGAME_ANS_SKILL_CARD_INFO msg)
    {
        if (AcceptOrLeave(msg)) msg.skillCardInfos.ForEach(Inventory.SetServerSkillCard);
    }

    void OnGameAnsCostumeInfo(sGAME_ANS_COSTUME_INFO msg)
    {
        if (AcceptOrLeave(msg)) msg.costumes.ForEach(Inventory.SetServerCostumeInfo);
    }

    void OnGameAnsTicketInfo(sGAME_ANS_TICKET_INFO msg)
    {
        if (Accept(msg)) msg.ticketInfos.ForEach(Inventory.SetServerTicket);
    }

    void OnGameAnsSpendInfo(sGAME_ANS_SPEND_INFO msg)
    {
        if (Accept(msg)) msg.spendInfos.ForEach(Inventory.SetServerSpendItem);
    }
}
