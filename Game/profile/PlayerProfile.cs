using Q4.GAME;

namespace Plumefrolic;

/// <summary>Collects the player's records during a round. They are sent to the server with the round's result.</summary>
public sealed partial class PlayerProfile : Singleton<PlayerProfile>
{
    internal const int Steps = SIZE_DEFINE.MAX_SHOT_PROFILE_COUNT;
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
        int step = ShotBands.ColumnOf(puttDist, ShotBands.PuttStep);
        putts.puttAllCnt[step]++;
        if (success) putts.puttSuccess[step]++;
    }

    public void UpdateChipInData(float chipInDist, bool success, bool useSkill)
    {
        ChipInData tries = useSkill ? MyProfileData.chipInData_useSkill : MyProfileData.chipInData;
        int step = ShotBands.ColumnOf(chipInDist, ShotBands.ChipStep);
        tries.chipInAllCnt[step]++;
        if (success) tries.chipInSuccess[step]++;
    }

    /// <summary>Restores the records of an interrupted round.</summary>
    /// <param name="last">The last stroke of the hole in play, if there is one.</param>
    public void ResumeRound(Profile gathered, Record? last)
    {
        (MyProfileData, lastPlayCourseId) = (gathered, gathered.courseDic.Keys.FirstOrDefault());
        prePuttHoleIndex = last is { mPuttingCount: > 0 } ? last.mHole : NoHole;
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
        MyProfileData.courseDic.TryGetValue(lastPlayCourseId, out COURSE_RECORD? round)
        ?
        [
            new COURSE_RECORD_PACKET
            {
                courseId = round.courseId,
                totalScore = (sbyte)Math.Clamp(round.totalScore, sbyte.MinValue, sbyte.MaxValue),
                playholeCnt = (byte)round.playholeCnt,
                holeoutXCnt = (byte)(round.playholeCnt + round.holeoutXCnt),
                paronCnt = (byte)round.paronCnt,
                puttCnt = (byte)round.puttCnt,
                fairwayCnt = (byte)round.fairwayCnt,
                TshotCnt = (byte)round.TshotCnt,
                nearpinCnt = round.nearpinCnt,
                ongreenCnt = (byte)round.ongreenCnt,
                chipInSuccessCnt = (byte)round.chipInSuccessCnt,
            },
        ]
        : [];
}
