namespace NetMessage;

/// <summary>
/// The parameters of a single-round result request: the round key, the summary, per-hole data, every shot and the records.
/// </summary>
public class SINGLE_GAME_RESULT_PACKET_PARAMS
{
    public bool isGiveUp;
    public sbyte[] singleGameKey = new sbyte[64]; // round key from the start answer
    public SINGLEGAMERESULT singleGameResult = new();
    public List<HOLEINFO> holeInfo = [];
    public List<List<SHOT_INFO_SINGLE_GAME>> holePlayInfos = [];
    public List<COURSE_RECORD_PACKET> courseRecord = [];
    public List<SHOT_RECORD> shotRecord = []; // shot statistic increments
    public List<SPEND_ITEM> useSpendItem = [];
    public ROUNDBESTINFO roundBestInfos = new();
    public int caddieMissionProgress;
    public byte fieldBoxReward; // field item boxes collected
}
