namespace NetMessage;

/// <summary>A course record increment reported with a single round.</summary>
public class COURSE_RECORD_PACKET
{
    public int courseId;
    public sbyte totalScore; // score relative to par
    public byte playholeCnt; // holes played
    public byte holeoutXCnt; // holes finished
    public byte paronCnt; // greens in regulation
    public byte puttCnt;
    public byte fairwayCnt;
    public byte TshotCnt; // tee shots
    public float nearpinCnt; // near-pin total
    public byte ongreenCnt; // green hits
    public byte chipInSuccessCnt;
}
