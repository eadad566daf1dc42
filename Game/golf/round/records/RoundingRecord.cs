using System.Numerics;

namespace Q4.GAME;

/// <summary>Everything that one participant did in the round: strokes and holes, skills, consumables.</summary>
public class RoundingRecord
{
    public readonly Records mRecords = new();
    public readonly List<SKILL> mSpecialSkills = [];
    public readonly SpendItemRecords mSpendRecords = new();
    public int mSkillGetCount;
    public int mSkillUseCount;
    public int mLongestTeeShotCount;
    public int mFieldItemGetCount;

    /// <summary>The number of consecutive perfect shots of each golfer.</summary>
    public readonly Dictionary<int, int> mPerfectShotsInARow = [];

    /// <summary>Seconds left over from the last turn.</summary>
    [ProtoAddedMember(3)] public float SpareTime;

    /// <summary>The bird points added by clan members who play along.</summary>
    [ProtoIgnoreMember] public float ClanMemberPoints;

    public bool IsAutoPlaying;
    public bool m_isAutoPlayStartFromFirstShot;
    public bool m_isAutoPlayFirstClickFromHole;

    public void Clear()
    {
        mRecords.Clear();
        mSpecialSkills.Clear();
        mSpendRecords.Clear();
        mPerfectShotsInARow.Clear();
        (mSkillGetCount, mSkillUseCount, mLongestTeeShotCount, mFieldItemGetCount, ClanMemberPoints, SpareTime) = (0, 0, 0, 0, 0f, 0f);
    }

    protected virtual ShotRecord CreateShotRecord() => new();

    /// <summary>Creates the next stroke's record, which contains the hole's counts so far.</summary>
    public virtual ShotRecord CreateNextShotRecord(byte hole, byte par)
    {
        ShotRecord next = CreateShotRecord();
        next.mHole = hole;
        next.mPar = par;
        next.mScore = (sbyte)(next.mShotCount - par);
        if (mRecords.GetLastShotRecord() is { } last)
        {
            last.Copy(next);
            next.ClearBirdPoint();
        }
        next.mShotCount++;
        next.mScore++;
        return next;
    }

    public virtual Vector3 CurBallPos => mRecords.GetLastShotRecord()?.CurBallPos ?? CTerrain.INVALID_POSITION;

    public virtual Vector3 PreBallPos => mRecords.GetLastShotRecord()?.PreBallPos ?? CTerrain.INVALID_POSITION;

    public Vector3 GetLastPostion(out Vector3 prePos) => mRecords.GetLastPosition(out prePos);

    /// <summary>All strokes, the one being prepared included.</summary>
    public byte TotalShotCount
    {
        get
        {
            byte sum = mRecords.GetTotlaShotCount();
            if (mRecords.GetLastShotRecord() is { } last) sum += (byte)(last.mShotCount + (last.mHoleOut ? 0 : 1));
            return sum;
        }
    }

    /// <summary>Relative to par, over the finished holes.</summary>
    public sbyte TotalScore
    {
        get
        {
            sbyte sum = 0;
            foreach (Record record in mRecords.HoleRecordsList) sum += record.mScore;
            return sum;
        }
    }

    public ushort TotalPigPoint
    {
        get
        {
            ushort sum = mRecords.GetLastShotRecord()?.mPigPoint ?? 0;
            foreach (Record record in mRecords.HoleRecordsList) sum += record.mPigPoint;
            return sum;
        }
    }

    public int TotalHoleInRecord
    {
        get
        {
            int sum = 0;
            foreach (Record record in mRecords.HoleRecordsList) sum += record.mholeInCnt;
            return sum;
        }
    }

    public int TotalRecordCount => mRecords.GetHoleRecordCount();

    /// <summary>Won holes minus lost ones.</summary>
    public int TotalMatchHoleRecord
    {
        get
        {
            int balance = 0;
            foreach (Record record in mRecords.HoleRecordsList)
                balance += record.mHoleResult switch { eRESULT.WINNER => 1, eRESULT.LOSE => -1, _ => 0 };
            return balance;
        }
    }

    /// <summary>The seconds that the player has saved in the round.</summary>
    public int TotalShotRemainTime
    {
        get
        {
            int sum = mRecords.CarriedOverRemainTime;
            foreach (ShotRecord stroke in mRecords.ShotRecordsList) sum += stroke.mRemainTime;
            return sum;
        }
    }

    public eRESULT SingleMatchRoundResult => mRecords.GetSingleMatchRoundResult();

    public float TotalBirdPoint => HoleBirdPoint + StrokeBirdPoints(exceptLastBound: false);

    /// <summary>Without the points for the last ball's final position, which are shown later.</summary>
    public float TotalBirdPointExceptLastBound => HoleBirdPoint + StrokeBirdPoints(exceptLastBound: true);

    public float CurHoleBirdPoint(byte hole) => mRecords.GetHoleRecord(hole)?.mBirdPoint ?? StrokeBirdPoints(exceptLastBound: false);

    public float CurHoleBirdPointExceptLastBound(byte hole) =>
        mRecords.GetHoleRecord(hole)?.mBirdPoint ?? StrokeBirdPoints(exceptLastBound: true);

    /// <summary>The points of the finished holes, as on the score card.</summary>
    public float HoleBirdPoint
    {
        get
        {
            float sum = mRecords.CarriedOverBirdPoint;
            foreach (Record record in mRecords.HoleRecordsList) sum += record.mBirdPoint;
            return sum;
        }
    }

    float StrokeBirdPoints(bool exceptLastBound)
    {
        float sum = 0f;
        IReadOnlyList<ShotRecord> strokes = mRecords.ShotRecordsList;
        for (int i = 0; i < strokes.Count; i++)
            sum += exceptLastBound && i == strokes.Count - 1 ? strokes[i].BirdPointAsShot : strokes[i].BirdPoint;
        return sum;
    }

    /// <summary>
    /// Called when the golfer takes its address. Records all skills in stock, wherever they come from, for those who watch the round later.
    /// </summary>
    public void OnAddressTaken(bool isAutoPlaying)
    {
        mRecords.SetAddressTime(isAutoPlaying);
        var action = new CPlayerAction
        {
            m_eAction = PLAYERACTION.HAVESPECIALSKILL, m_eSpecialSkill = mSpecialSkills.ElementAtOrDefault(0),
            m_eSpecialSkill2 = mSpecialSkills.ElementAtOrDefault(1),
        };
        mRecords.AddPlayActionDataForReplay(CPlayerActionManager.GeneratePacket(action).gameControlPlayData);
    }

    public bool IsAcquiredSpecialSkillInCurrentHole => mRecords.IsAcquiredSpecialSkillInCurrentHole();

    public void AddAcquiredSpecialSkill(SKILL skillType, SKILL skillType2, bool thishole)
    {
        mSpecialSkills.Clear();
        if (skillType is not (SKILL.NONE or SKILL.COUNT)) mSpecialSkills.Add(skillType);
        if (skillType2 is not (SKILL.NONE or SKILL.COUNT)) mSpecialSkills.Add(skillType2);
        mRecords.AddLastShotSkillType(skillType, thishole);
    }

    /// <param name="normaluse">If false, removes all skills in stock without counting them as used.</param>
    public void RemoveSpecialSkill(bool normaluse, SKILL normaluseskill)
    {
        if (!normaluse) mSpecialSkills.Clear();
        else mSpecialSkills.Remove(normaluseskill);
        if (normaluse) mSkillUseCount++;
    }

    /// <summary>
    /// Counts an opened skill box. It doesn't appear again on this hole, even if the golfer keeps the skills in stock instead.
    /// </summary>
    public void IncreaseSpecialSkillGetCount() => (mSkillGetCount, mRecords.mGetSkillThisHole) = (mSkillGetCount + 1, true);

    public void IncreaseLongestTeeShotCount() => mLongestTeeShotCount++;

    public void IncreaseFieldItemGetCount() => mFieldItemGetCount++;
}
