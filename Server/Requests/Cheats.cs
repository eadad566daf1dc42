namespace Plumefrolic.Server;

/// <summary>Gives testers what they ask for. Only a server that was started for them has it.</summary>
sealed class Cheats
{
    const int MostPieces = 100;

    public void GetItem(Player player, sGAME_REQ_CHEAT_GETITEM request, sGAME_ANS_CHEAT_GETITEM answer)
    {
        var kind = (eITEM_TYPE)request.itemType;
        if (!Enum.IsDefined(kind) || request.cnt <= 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_DATA);
        int count = Wallet.Holds(kind) ? request.cnt : Math.Min(request.cnt, MostPieces);
        answer.itemInfo = Grant.Pay(player.Account, new Payment(kind, count, request.itemId))[^1];
    }
}
