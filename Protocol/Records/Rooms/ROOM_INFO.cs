namespace NetMessage;

/// <summary>The settings of a multiplayer room.</summary>
public class ROOM_INFO
{
    public ushort index;
    public eMULTI_GAME_MODE mode;
    public int stageIdx;
    public byte maxJoinerCount;
    public byte holeCount;
    public byte limitTime; // time limit set for the room
    public bool usableSpend; // consumable items allowed
    public int[] courseHoleIds = new int[10]; // hole ids in play order
    public DBTIMESTAMP roomCreateTime = new();
}
