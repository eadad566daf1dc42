namespace Plumefrolic;

/// <summary>A player's golf records.</summary>
public sealed class Profile
{
    public GAME_RECORD playerInfo = new();

    /// <summary>By course number.</summary>
    public readonly Dictionary<int, COURSE_RECORD> courseDic = [];

    /// <summary>The same for each golfer.</summary>
    public readonly Dictionary<eCHAR_TYPE, Dictionary<int, COURSE_RECORD>> courseCharDic = [];

    public PuttData puttData = new();
    public PuttData puttData_useGuide = new();
    public ChipInData chipInData = new();
    public ChipInData chipInData_useSkill = new();

    /// <summary>Takes over the server's numbers for one kind of shot.</summary>
    public void SetShotCounts(SHOT_RECORD record)
    {
        switch ((eSHOT_RECORD_TYPE)record.type)
        {
            case eSHOT_RECORD_TYPE.PUTT_SUCCESS: puttData.puttSuccess = record.shotCnt; break;
            case eSHOT_RECORD_TYPE.PUTT_TOTAL: puttData.puttAllCnt = record.shotCnt; break;
            case eSHOT_RECORD_TYPE.CHIPIN_SUCCESS: chipInData.chipInSuccess = record.shotCnt; break;
            case eSHOT_RECORD_TYPE.CHIPIN_TOTAL: chipInData.chipInAllCnt = record.shotCnt; break;
        }
    }
}
