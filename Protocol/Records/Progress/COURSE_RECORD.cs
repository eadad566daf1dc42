namespace NetMessage;

/// <summary>
/// The player's record on one course, per character. No game-server message carries it: the web API fills it by field name like
/// GAME_RECORD.
/// </summary>
public class COURSE_RECORD
{
    public eCHAR_TYPE charSlot;
    public int courseId;
    public int totalScore; // summed score relative to par
    public int bestScore;
    public int playholeCnt;
    public int holeoutXCnt;
    public int puttCnt;
    public int TshotCnt;
    public int paronCnt; // greens in regulation
    public int fairwayCnt;
    public float nearpinCnt;
    public int ongreenCnt;
    public int chipInSuccessCnt;
}
