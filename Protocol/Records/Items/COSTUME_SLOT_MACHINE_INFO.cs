namespace NetMessage;

/// <summary>The costume slot machine state: the machine, spins left and the four costume ids currently on its reels.</summary>
public class COSTUME_SLOT_MACHINE_INFO
{
    public int slotMachineId;
    public int spinCount; // spin count (the screens allow a spin while it is above 0)
    public int hairCostumeID;
    public int clothesCostumeID;
    public int faceCostumeId;
    public int bagCostumeId;
}
