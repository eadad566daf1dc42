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
    public int playholeCnt; // holes played
    public int holeoutXCnt; // holes finished
    public int puttCnt;
    public int TshotCnt; // tee shots
    public int paronCnt; // greens in regulation
    public int fairwayCnt;
    public float nearpinCnt; // near-pin total
    public int ongreenCnt; // green hits
    public int chipInSuccessCnt;
}
