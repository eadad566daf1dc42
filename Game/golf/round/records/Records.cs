using System.Numerics;

namespace Q4.GAME;

/// <summary>
/// One participant's strokes of the hole in play and its finished holes. All saved fields stand in this file, in the order in which
/// they are saved.
/// </summary>
public sealed partial class Records
{
    readonly List<Record> mlstHoleRecords = [];
    readonly List<ShotRecord> mlstShotRecords = [];
    readonly List<eRESULT> m_singleMatchHoleResult = [];

    /// <summary>Metres, measured over the ground.</summary>
    public float bestDriveDistance;
    public float bestChipinDistance;
    public float bestLongPuttingDistace;

    readonly List<bool> m_isAutoPlayShotDataList = [];

    // Where this hole's field events were placed, so that a continued hole finds them again.
    public int mSkillFieldEventHole;
    public int mSkillFieldEventOffsetHole;
    public bool mGetSkillThisHole;
    public eFIELD_ITEM_POS mFieldItemHole;
    public Vector3 mFieldItemHolePos;
    public int mFieldItemHoleMaxCount;
    public bool mGetFieldItemThisHole;
    public int mCourseSkillHole;
    public bool mGetCourseSkillThisHole;

    /// <summary>What the golfer did on the hole in play, stroke by stroke.</summary>
    [field: ProtoAddedMember(2)] public List<ReplayShotTimeline> ShotTimelineList { get; set; } = [];

    /// <summary>Strokes of that hole that an earlier version has kept: nobody knows what was done for them.</summary>
    [ProtoAddedMember(2)] int unseen;

    [ProtoIgnoreMember] readonly Dictionary<byte, Record> mdicHoleRecords = [];

    /// <summary>What the strokes have earned that count elsewhere now.</summary>
    [field: ProtoIgnoreMember] public float KeptBirdPoint { get; private set; }

    /// <summary>The seconds that they have saved.</summary>
    [field: ProtoIgnoreMember] public int KeptRemainTime { get; set; }

    [ProtoIgnoreMember] int settledRemainTime;

    public IReadOnlyList<Record> HoleRecordsList => mlstHoleRecords;

    public IReadOnlyList<ShotRecord> ShotRecordsList => mlstShotRecords;

    public void Clear()
    {
        mdicHoleRecords.Clear();
        mlstHoleRecords.Clear();
        mlstShotRecords.Clear();
        m_singleMatchHoleResult.Clear();
        m_isAutoPlayShotDataList.Clear();
        ShotTimelineList.Clear();
        (bestDriveDistance, bestChipinDistance, bestLongPuttingDistace) = (0f, 0f, 0f);
        (KeptBirdPoint, KeptRemainTime, settledRemainTime) = (0f, 0, 0);
        ResetFieldEvents();
        IsSingleMatchShotCountCorrection = true;
    }

    /// <summary>A hole is over: whatever was found there stands anew on the next.</summary>
    public void ResetFieldEvents()
    {
        mGetSkillThisHole = false;
        mFieldItemHole = eFIELD_ITEM_POS.NONE;
        mSkillFieldEventHole = 0;
        mSkillFieldEventOffsetHole = 0;
        mFieldItemHoleMaxCount = 0;
        mGetFieldItemThisHole = false;
        mCourseSkillHole = 0;
        mFieldItemHolePos = Vector3.Zero;
        mGetCourseSkillThisHole = false;
    }

    public bool IsAcquiredSpecialSkillInCurrentHole() => mGetSkillThisHole;
}
