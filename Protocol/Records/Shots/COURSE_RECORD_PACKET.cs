namespace NetMessage;

/// <summary>A course record increment reported with a single round.</summary>
public class COURSE_RECORD_PACKET
{
    public int courseId;
    public sbyte totalScore; // score relative to par
    public byte playholeCnt;
    public byte holeoutXCnt;
    public byte paronCnt; // greens in regulation
    public byte puttCnt;
    public byte fairwayCnt;
    public byte TshotCnt;
    public float nearpinCnt;
    public byte ongreenCnt;
    public byte chipInSuccessCnt;
}
