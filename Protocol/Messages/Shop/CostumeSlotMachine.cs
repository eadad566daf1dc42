/*
 * Runs the costume slot machine in four steps: info, select, gacha, reward. Selecting a machine
 * returns its spin count and remaining tickets, a gacha spin returns one costume id per part, and
 * the reward request sends that result back to collect it.
 */
namespace NetMessage;

public sealed class sGAME_REQ_COSTUME_SLOT_MACHINE_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_COSTUME_SLOT_MACHINE_INFO : Answer
{
    public COSTUME_SLOT_MACHINE_INFO costumeSlotMachineInfo = new();
    public bool IsSNSRewarded;
}

public sealed class sGAME_REQ_COSTUME_SLOT_MACHINE_SELECT : AsyncSocketClass
{
    public int slotMachineId;
}

public sealed class sGAME_ANS_COSTUME_SLOT_MACHINE_SELECT : Answer
{
    public int slotMachineId;
    public int spinCount;
    public long ticketItemUniqueId;
    public int remainTicketCount;
}

public sealed class sGAME_REQ_COSTUME_SLOT_MACHINE_GACHA : AsyncSocketClass
{
    public int slotMachineId;
    /// <summary>
    /// The client sends its spin count and the answer returns one, so both sides can compare where
    /// they are.
    /// </summary>
    public int spinCount;
}

public sealed class sGAME_ANS_COSTUME_SLOT_MACHINE_GACHA : Answer
{
    public int spinCount;
    public int hairCostumeId;
    public int clothesCostumeId;
    public int faceCostumeId;
    public int bagCostumeId;
}

public sealed class sGAME_REQ_COSTUME_SLOT_MACHINE_REWARD : AsyncSocketClass
{
    public int slotMachineId;
    public int spinCount;
    /// <summary>
    /// These four ids have the same names and types as the gacha answer's, and are copied from it.
    /// </summary>
    public int hairCostumeId;
    public int clothesCostumeId;
    public int faceCostumeId;
    public int bagCostumeId;
}

public sealed class sGAME_ANS_COSTUME_SLOT_MACHINE_REWARD : Answer
{
    public COSTUME_SLOT_MACHINE_INFO costumeSlotMachineInfo = new();
}
