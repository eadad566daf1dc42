namespace Q4;

/// <summary>The state of the costume slot machine, and whether the reward for sharing a picture was given.</summary>
public sealed class CostumeSlotMachineManager : Singleton<CostumeSlotMachineManager>
{
    public COSTUME_SLOT_MACHINE_INFO m_CostumeSlotMachineInfo { get; private set; } = new();

    public bool m_bIsReceiveSnsReward
    {
        get;
        set
        {
            field = value;
            Changes.Mark();
        }
    }

    public COSTUME_SLOT_MACHINE_INFO COSTUME_SLOT_MACHINE_INFO
    {
        set
        {
            m_CostumeSlotMachineInfo = value;
            Changes.Mark();
        }
    }

    /// <summary>Whether an outfit was drawn, or the player has enough tickets to start a draw for the leader.</summary>
    public bool HasNews => m_CostumeSlotMachineInfo.slotMachineId > 0 || CanStart(Golfers.m_leaderCharacter);

    static bool CanStart(eCHAR_TYPE golfer) => Items.GetCostumeSlotMachineData(golfer) is { } machine
        && Inventory.GetHaveTicketCount(machine.ticketId) >= machine.ticketCount;
}
