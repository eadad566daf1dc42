namespace NetMessage;

/// <summary>The player's position and mission on the start-quest dice board.</summary>
public class DICE_MISSION_CLIENT_INFO
{
    public byte round; // lap on the board
    public byte board;
    public int missionId;
    public int missionCount;
}
