namespace NetMessage;

/// <summary>One player's state in a running room, sent to a player who joins late or watches.</summary>
public class GAMEHISTORY_INFO
{
    public long userVexaKey;
    public byte playerIndex;
    public byte playerStatus;
    public byte team;
    public long shotPlayerVexaKey; // account key of the player whose shot this is
    public byte shotCount; // shots on the current hole
    public byte mapTile; // terrain of the ball, an eTERRAIN_TYPE value (9, HOLE: holed out)
    public float posX;
    public float posY;
    public float posZ;
    public eSHOT_TYPE lastShotType;
    public float nowHoleBirdPoint; // bird points earned on the current hole
    public FIELD_SKILL_INFO fieldSkillInfo = new();
    public SPEND_ITEM[] spendItemUse = NewRecords.Array<SPEND_ITEM>(10);
    public eCHAR_TYPE nowShotTagChar; // character taking the current shot (tag modes)
    public byte historyCount; // number of valid entries in historyInfo
    public _DATA[] historyInfo = NewRecords.Array<_DATA>(10); // finished holes
    public int totalRemainTime; // remaining time budget

    /// <summary>One finished hole of a player in a running room.</summary>
    public class _DATA
    {
        public byte holeIDX;
        public byte holeResult;
        public sbyte score; // score relative to par
        public byte shot;
        public float birdPoint;
    }
}
