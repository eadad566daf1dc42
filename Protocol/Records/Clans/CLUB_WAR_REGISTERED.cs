namespace NetMessage;

/// <summary>The gear registered for one character for the clan war.</summary>
public class CLUB_WAR_REGISTERED
{
    /// <summary>Registered gear per gear slot (eGEAR_TYPE order).</summary>
    public PLAY_DECK_EQUIP_GEAR_INFO[] eqGearsInfo = NewRecords.Array<PLAY_DECK_EQUIP_GEAR_INFO>(7);

    public short[] eqGearTotalAbt = new short[5];
    public int specialGearGroupId;
}
