namespace NetMessage;

/// <summary>
/// Everything another client needs to show and simulate one character as a player brings it into a room: worn gear, costumes,
/// caddie, skill cards and skill-tree nodes. Nested in room joins, party joins and clan-war registrations; also kept for friends'
/// characters and replays.
/// </summary>
public class PLAY_DECK_INFO
{
    public eCHAR_TYPE charType;
    public int level;

    /// <summary>Worn gear in eGEAR_TYPE order: wood, iron, wedge, putter, club cover, club bag, golf ball.</summary>
    public PLAY_DECK_EQUIP_GEAR_INFO[] eqGearsInfo = NewRecords.Array<PLAY_DECK_EQUIP_GEAR_INFO>(7);

    public short[] eqGearTotalAbt = new short[5]; // total ability values of the worn gear (eABILITY_TYPE order)
    public int[] costume = new int[4]; // worn costume item ids in eCOSTUME_TYPE order: clothes, hair, face, bag
    public byte[] costumeRank = new byte[4]; // their ranks, same order
    public byte costumeBookLevel;
    public eCADDIE_TYPE caddie;
    public int[] caddieCostume = new int[3]; // the caddie's costume ids in eCADDIE_COSTUME order: head, body, bag
    public byte[] caddieAbt = new byte[5]; // the caddie's five stat values
    public long[] caddieSkill = new long[3]; // the caddie's skills per skill slot
    public int[] eqSkillCardId = new int[7]; // the equipped skill cards' indexes in the table of card levels, one per gear slot; 0 for none
    public byte[] eqSkillCardLevel = new byte[7]; // their levels, same order
    public CHARACTER_SKILL_INFO[] charSkill = NewRecords.Array<CHARACTER_SKILL_INFO>(50); // learned skill-tree nodes
    public int specialGearGroupId;
}
