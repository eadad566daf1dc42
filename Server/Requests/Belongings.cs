namespace Plumefrolic.Server;

/// <summary>What the player owns, told once after each login.</summary>
sealed class Belongings
{
    public void Spends(Player player, sGAME_REQ_SPEND_INFO request, sGAME_ANS_SPEND_INFO answer) =>
        answer.spendInfos = SpendsOf(player);

    public static List<SPEND_ITEM> SpendsOf(Player player) => Piles(player, eITEM_TYPE.SPEND,
        static pile => new SPEND_ITEM { itemUniqueId = pile.Id, spendId = pile.ItemId, spendCnt = pile.Count });

    public void Tickets(Player player, sGAME_REQ_TICKET_INFO request, sGAME_ANS_TICKET_INFO answer) =>
        answer.ticketInfos = Piles(player, eITEM_TYPE.TICKET,
            pile => new TICKET_INFO { itemUniqueId = pile.Id, itemId = pile.ItemId, itemCount = pile.Count });

    public void GearPieces(Player player, sGAME_REQ_GEAR_PIECE_INFO request, sGAME_ANS_GEAR_PIECE_INFO answer) =>
        answer.gearPieceInfos = Piles(player, eITEM_TYPE.GEAR_PIECE,
            pile => new GEAR_PIECE { itemUniqueId = pile.Id, itemId = pile.ItemId, itemCnt = pile.Count });

    public void GearScrolls(Player player, sGAME_REQ_GEAR_SCROLL_INFO request, sGAME_ANS_GEAR_SCROLL_INFO answer) =>
        answer.gearScrollInfos = Piles(player, eITEM_TYPE.GEAR_SCROLL,
            pile => new GEAR_SCROLL_INFO { scrollUniqueID = pile.Id, scrollID = pile.ItemId, scrollCount = pile.Count });

    public static List<T> Piles<T>(Player player, eITEM_TYPE kind, Func<Pile, T> tell) =>
        [.. player.Account.All<Pile>().Where(pile => pile.Kind == kind && pile.Count > 0).Select(tell)];
}
