namespace NetMessage;

/// <summary>
/// The player's lifetime golf record. No game-server message carries it: the web API fills it from a JSON answer whose keys are
/// these field names.
/// </summary>
public class GAME_RECORD
{
    public int shotCnt;
    public int goodShotCnt;
    public int niceShotCnt;
    public int perfectShotCnt;
    public int nearPerfectShotCnt;
    public int perfectDrinkShotCnt;
    public float bestDriveDist;
    public float bestChipinDist; // longest chip-in
    public float bestLongPuttingDist;
    public int albatrossCnt;
    public int holeinoneCnt;
    public int eagleCnt;
    public int birdieCnt;
    public int parCnt;
    public int longDriveCnt;
    public eMATCH_GRADE matchGrade;
    public ushort ladderPoint;
    public int clubMemberWinCount;
    public long clubUniqueId;
    public int chipInSuccessCnt;
    public long totalPlayHoleCnt;
    public int teamRankLadderPoint;
    public byte leaderCharIndex;
}
