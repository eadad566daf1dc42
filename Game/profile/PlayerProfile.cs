using Q4.GAME;

namespace Plumefrolic;

/// <summary>Collects the player's records during a round. They are sent to the server with the round's result.</summary>
public sealed partial class PlayerProfile : Singleton<PlayerProfile>
{
    internal const int StepCount = SIZE_DEFINE.MAX_SHOT_PROFILE_COUNT;
    const int NoHole = -1;

    int prePuttHoleIndex = NoHole;

    public Profile MyProfileData { get; private set; } = new();

    /// <summary>The course of the running round; 0 before its first stroke.</summary>
    public int lastPlayCourseId { get; private set; }

    public static int ConvertCourseId(int holeId) => holeId / 10000;

    /// <summary>Returns the record of a hole's course, and makes this course the current one.</summary>
    public COURSE_RECORD SelectCourse(int holeId)
    {
        lastPlayCourseId = ConvertCourseId(holeId);
        if (!MyProfileData.courseDic.TryGetValue(lastPlayCourseId, out COURSE_RECORD? record))
            MyProfileData.courseDic[lastPlayCourseId] = record =
                new COURSE_RECORD { courseId = lastPlayCourseId, bestScore = int.MaxValue };
        return record;
    }

    /// <summary>Called when the ball reaches a green: its next putt is the first one.</summary>
    public void ResetPuttHoleIndex() => prePuttHoleIndex = NoHole;

    /// <summary>Only the first putt of a hole counts.</summary>
    public void UpdatePuttData(int holeIndex, float puttDist, bool success, bool useGuide)
    {
        if (holeIndex == prePuttHoleIndex) return;
        prePuttHoleIndex = holeIndex;
        PuttData putts = useGuide ? MyProfileData.puttData_useGuide : MyProfileData.puttData;
        int step = ShotBands.GetColumn(puttDist, ShotBands.PuttColumnWidth);
        putts.puttAllCnt[step]++;
        if (success) putts.puttSuccess[step]++;
    }

    public void UpdateChipInData(float chipInDist, bool success, bool useSkill)
    {
        ChipInData chipIns = useSkill ? MyProfileData.chipInData_useSkill : MyProfileData.chipInData;
        int step = ShotBands.GetColumn(chipInDist, ShotBands.ChipColumnWidth);
        chipIns.chipInAllCnt[step]++;
        if (success) chipIns.chipInSuccess[step]++;
    }

    /// <summary>Restores the records of an interrupted round.</summary>
    /// <param name="lastStroke">The last stroke of the hole in play, if there is one.</param>
    public void ResumeRound(Profile savedRecords, Record? lastStroke)
    {
        (MyProfileData, lastPlayCourseId) = (savedRecords, savedRecords.courseDic.Keys.FirstOrDefault());
        prePuttHoleIndex = lastStroke is { mPuttingCount: > 0 } ? lastStroke.mHole : NoHole;
    }

    /// <summary>Clears the records for a new round or another player.</summary>
    public void ClearAllData()
    {
        MyProfileData = new Profile();
        lastPlayCourseId = 0;
        ResetPuttHoleIndex();
    }

    /// <summary>What the round adds to its course's record; empty if no stroke counted.</summary>
    public List<COURSE_RECORD_PACKET> MakeServerCourseRecordSingle() =>
        MyProfileData.courseDic.TryGetValue(lastPlayCourseId, out COURSE_RECORD? record)
        ?
        [
            new COURSE_RECORD_PACKET
            {
                courseId = record.courseId,
                totalScore = (sbyte)Math.Clamp(record.totalScore, sbyte.MinValue, sbyte.MaxValue),
                playholeCnt = (byte)record.playholeCnt,
                holeoutXCnt = (byte)(record.playholeCnt + record.holeoutXCnt),
                paronCnt = (byte)record.paronCnt,
                puttCnt = (byte)record.puttCnt,
                fairwayCnt = (byte)record.fairwayCnt,
                TshotCnt = (byte)record.TshotCnt,
                nearpinCnt = record.nearpinCnt,
                ongreenCnt = (byte)record.ongreenCnt,
                chipInSuccessCnt = (byte)record.chipInSuccessCnt,
            },
        ]
        : [];
}
