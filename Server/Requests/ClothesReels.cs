/*
 * Runs a slot machine for costumes, with one game per account at a time. Start takes the tickets
 * and stores the machine and its spins, Spin draws four pieces and overwrites the previous result,
 * and ClaimResult mails the last result and removes the game, so that another can start. Spin and
 * ClaimResult go through GetState, which compares the request with the stored game. RewardSharing
 * is separate and pays once per account.
 */
namespace Plumefrolic.Server;

/// <summary>
/// The costume slot machine of a golfer. It draws whole sets for a few tickets, of which the player can keep one. Each piece is sent by
/// mail.
/// </summary>
sealed class ClothesReels(Mailbox mails)
{
    /// <summary>
    /// The number of spins that one payment buys, however many tickets the machine costs.
    /// </summary>
    const int SpinsPerTicket = 3;

    static readonly Payment SharingReward = new(eITEM_TYPE.TICKET, 1, 460003);

    readonly Dictionary<int, TableRow> machines = TableRow.Read("COSTUME_SLOT_MACHINE_TABLE").ToDictionary(row => row.Int("ID"));

    /// <summary>
    /// Groups costumes by reel. A lookup keeps repeated rows, so a costume listed twice in a group
    /// is drawn twice as often.
    /// </summary>
    readonly ILookup<int, int> reels = TableRow.Read("COSTUME_SLOT_MACHINE_REWARD")
        .ToLookup(row => row.Int("GROUP"), row => row.Int("COSTUME_ID"));

    public void GetInfo(Player player, sGAME_REQ_COSTUME_SLOT_MACHINE_INFO request, sGAME_ANS_COSTUME_SLOT_MACHINE_INFO answer) =>
        (answer.costumeSlotMachineInfo, answer.IsSNSRewarded) =
            (player.Account.Get<COSTUME_SLOT_MACHINE_INFO>(), player.Account.Profile.HasShared);

    public void Start(Player player, sGAME_REQ_COSTUME_SLOT_MACHINE_SELECT request, sGAME_ANS_COSTUME_SLOT_MACHINE_SELECT answer)
    {
        Account account = player.Account;
        // A machine ID above 0 means that a game is still running. It has to be claimed first, or
        // its result would be mixed up with the new game.
        if (!machines.TryGetValue(request.slotMachineId, out TableRow? machine)
            || account.Get<COSTUME_SLOT_MACHINE_INFO>().slotMachineId > 0)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        Characters.RequireOwned(account, [Enum.Parse<eCHAR_TYPE>(machine.Text("CHARACTER"))]);
        // Taken after the checks, so a refused start costs no tickets.
        Pile tickets = Checkout.Take(account, new Payment(eITEM_TYPE.TICKET, machine.Int("TICKET_NCOUND"), machine.Int("TICKET_ID")));
        account.Change<COSTUME_SLOT_MACHINE_INFO>(changed => (changed.slotMachineId, changed.spinCount) = (request.slotMachineId,
            SpinsPerTicket));
        (answer.slotMachineId, answer.spinCount) = (request.slotMachineId, SpinsPerTicket);
        (answer.ticketItemUniqueId, answer.remainTicketCount) = (tickets.Id, tickets.Count);
    }

    public void Spin(Player player, sGAME_REQ_COSTUME_SLOT_MACHINE_GACHA request, sGAME_ANS_COSTUME_SLOT_MACHINE_GACHA answer)
    {
        // The client sends the number of spins it believes are left. The first spin is sent with 3
        // and leaves 2, so the same request sent again no longer matches.
        COSTUME_SLOT_MACHINE_INFO state = GetState(player, request.slotMachineId, request.spinCount);
        // With 0 spins left, the numbers can still match, as ClaimResult needs them to, so Spin
        // has to refuse this itself.
        if (state.spinCount < 1) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        TableRow machine = machines[state.slotMachineId];
        // Draws inside the change and fills the answer from the record, so that the player sees
        // the same pieces that ClaimResult will send.
        player.Account.Change<COSTUME_SLOT_MACHINE_INFO>(changed =>
        {
            changed.spinCount--;
            (changed.clothesCostumeID, changed.hairCostumeID) = (Draw(machine, "CLOTHES_GROUP"), Draw(machine, "HAIR_GROUP"));
            (changed.faceCostumeId, changed.bagCostumeId) = (Draw(machine, "FACE_GROUP"), Draw(machine, "BAG_GROUP"));
            (answer.spinCount, answer.clothesCostumeId, answer.hairCostumeId) =
                (changed.spinCount, changed.clothesCostumeID, changed.hairCostumeID);
            (answer.faceCostumeId, answer.bagCostumeId) = (changed.faceCostumeId, changed.bagCostumeId);
        });
    }

    /// <summary>
    /// Each row of the group has the same chance. A group without rows gives an empty array, and
    /// reading from it throws.
    /// </summary>
    int Draw(TableRow machine, string reel)
    {
        int[] pieces = [.. reels[machine.Int(reel)]];
        return pieces[Random.Shared.Next(pieces.Length)];
    }

    /// <summary>Uses the stored result, whatever the client says.</summary>
    public void ClaimResult(Player player, sGAME_REQ_COSTUME_SLOT_MACHINE_REWARD request, sGAME_ANS_COSTUME_SLOT_MACHINE_REWARD answer)
    {
        COSTUME_SLOT_MACHINE_INFO state = GetState(player, request.slotMachineId, request.spinCount);
        // A costume ID of 0 means that the machine hasn't been spun yet. Claiming is possible
        // after any spin, and spins that are left then lapse.
        if (state.clothesCostumeID == 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOTHING_ITEM);
        foreach (int piece in (int[])[state.clothesCostumeID, state.hairCostumeID, state.faceCostumeId, state.bagCostumeId])
            mails.Post(player, eMAIL_CONTENT_ID.MAIL_CONTENT_COSTUME_SLOT_MACHINE, new Payment(eITEM_TYPE.COSTUME, 1, piece));
        // Ends the game. A repeated claim then finds no running machine in GetState and is
        // refused, so the pieces aren't mailed twice.
        player.Account.All<COSTUME_SLOT_MACHINE_INFO>().Remove(0);
    }

    /// <summary>
    /// Returns the current result. A request that is repeated after a lost answer has an old number of spins, and is refused.
    /// </summary>
    static COSTUME_SLOT_MACHINE_INFO GetState(Player player, int machine, int spins) =>
        player.Account.Get<COSTUME_SLOT_MACHINE_INFO>() is var state && state.slotMachineId > 0 && state.slotMachineId == machine
            && state.spinCount == spins ? state
            : throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);

    /// <summary>Pays the reward for the first shared picture.</summary>
    public void RewardSharing(Player player, sGAME_REQ_SNS_REWARD request, sGAME_ANS_SNS_REWARD answer)
    {
        if (player.Account.Profile.HasShared) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM);
        // Remembers the sharing in the profile, which makes the check above refuse a second
        // reward.
        player.Account.Change<Profile>(static profile => profile.HasShared = true);
        mails.Post(player, eMAIL_CONTENT_ID.MAIL_CONTENT_COSTUME_SNS, SharingReward);
        answer.IsSNSRewarded = true;
    }
}
