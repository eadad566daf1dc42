using System.Numerics;

namespace Q4.GAME;

/// <summary>
/// One participant's strokes on the current hole, and the finished holes. All saved fields are in this file, in the order in which they are
/// saved.
/// </summary>
public sealed partial class Records
{
    readonly List<Record> mlstHoleRecords = [];
    readonly List<ShotRecord> mlstShotRecords = [];
    readonly List<eRESULT> m_singleMatchHoleResult = [];

    /// <summary>Horizontal distances in metres.</summary>
    public float bestDriveDistance;
    public float bestChipinDistance;
    public float bestLongPuttingDistace;

    readonly List<bool> m_isAutoPlayShotDataList = [];

    // The positions of this hole's boxes, so that a continued hole has them again.
    public int mSkillFieldEventHole;
    public int mSkillFieldEventOffsetHole;
    public bool mGetSkillThisHole;
    public eFIELD_ITEM_POS mFieldItemHole;
    public Vector3 mFieldItemHolePos;
    public int mFieldItemHoleMaxCount;
    public bool mGetFieldItemThisHole;
    public int mCourseSkillHole;
    public bool mGetCourseSkillThisHole;

    /// <summary>The golfer's actions on the current hole, stroke by stroke.</summary>
    [field: ProtoAddedMember(2)] public List<ReplayShotTimeline> ShotTimelineList { get; set; } = [];

    /// <summary>The number of strokes on that hole that were saved by an earlier version, without their actions.</summary>
    [ProtoAddedMember(2)] int unrecordedStrokes;

    [ProtoIgnoreMember] readonly Dictionary<byte, Record> mdicHoleRecords = [];

    /// <summary>The points of strokes that are now counted elsewhere.</summary>
    [field: ProtoIgnoreMember] public float CarriedOverBirdPoint { get; set; }

    /// <summary>The seconds that those strokes saved.</summary>
    [field: ProtoIgnoreMember] public int CarriedOverRemainTime { get; set; }

    [ProtoIgnoreMember] int serverRemainTime;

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
        (CarriedOverBirdPoint, CarriedOverRemainTime, serverRemainTime) = (0f, 0, 0);
        ResetFieldEvents();
        IsSingleMatchShotCountCorrection = true;
    }

    /// <summary>Resets the boxes for the next hole.</summary>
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
