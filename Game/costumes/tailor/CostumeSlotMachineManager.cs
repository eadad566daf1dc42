namespace Q4;

/// <summary>How the player's reels of clothes stand, and whether sharing a picture has been paid for.</summary>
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

    /// <summary>Something waits at the reels: an outfit that was drawn, or enough tickets to start the leader's.</summary>
    public bool HasNews => m_CostumeSlotMachineInfo.slotMachineId > 0 || CanStart(Golfers.m_leaderCharacter);

    static bool CanStart(eCHAR_TYPE golfer) => Items.GetCostumeSlotMachineData(golfer) is { } machine
        && Bag.GetHaveTicketCount(machine.ticketId) >= machine.ticketCount;
}
