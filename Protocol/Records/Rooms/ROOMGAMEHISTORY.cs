namespace NetMessage;

/// <summary>The whole state of a running room, for a late joiner or a watcher.</summary>
public class ROOMGAMEHISTORY
{
    public long turnUniqueId; // account key of the player whose turn it is
    public eROOM_STATE roomState;
    public uint currHolePlaytime; // time played on the current hole
    public byte HoleInCnt; // players who have holed out
    public FIELD_SKILL_INFO fieldSkillInfo = new();
    public byte playerCount; // number of valid entries in gameHistory
    public GAMEHISTORY_INFO[] gameHistory = NewRecords.Array<GAMEHISTORY_INFO>(10);

    /// <summary>Last shot per party slot (first index, 2) and ball (second index, 5); read in switch matches.</summary>
    public LASTSHOTINFO[,] lastShot = NewRecords.Matrix<LASTSHOTINFO>(2, 5);
}
