using System.Numerics;

namespace Q4.GAME;

/// <summary>A stroke on the current hole, with the hole's counts so far.</summary>
public class ShotRecord : Record
{
    public byte mUnplayableCount;
    public bool mEnableMulligan = true;

    /// <summary>The number of consecutive perfect shots before this stroke, in case it is taken back.</summary>
    public int mPerfectShotsBefore;
    public bool m_isExtraHoleDummyShotRecord;
    public Vector3 mPreBallPos = CTerrain.INVALID_POSITION;
    public Vector3 mCurBallPos = CTerrain.INVALID_POSITION;
    [ProtoIgnoreMember] public int mBallIndex;

    readonly List<CGamePoint> mBirdPointList = [];

    /// <summary>The points of this stroke alone.</summary>
    public float BirdPoint => BirdPointAsShot + BirdPointAsBound;

    /// <summary>The points for the strike.</summary>
    public float BirdPointAsShot => SumPoints(forStrike: true);

    /// <summary>The points for the ball's final position.</summary>
    public float BirdPointAsBound => SumPoints(forStrike: false);

    public virtual Vector3 CurBallPos
    {
        get => mCurBallPos;
        set => mCurBallPos = value;
    }

    public virtual Vector3 PreBallPos
    {
        get => mPreBallPos;
        set => mPreBallPos = value;
    }

    public virtual bool EnableMulligan => mEnableMulligan;

    public bool IsExtraHoleDummyShotRecord
    {
        get => m_isExtraHoleDummyShotRecord;
        set => m_isExtraHoleDummyShotRecord = value;
    }

    float SumPoints(bool forStrike)
    {
        float sum = 0f;
        foreach (CGamePoint point in mBirdPointList)
            if (CGamePoint.IsShotPoint(point.type) == forStrike) sum += point.gamePoint;
        return sum;
    }

    public List<CGamePoint> GetBirdPointList() => mBirdPointList;

    public void AddBirdPoint(CGamePoint point) => mBirdPointList.Add(point);

    public void AddBirdPoint(NetMessage.eSHOT_COMPENSATION type, float points) => mBirdPointList.Add(new CGamePoint(type, points));

    public void ClearBirdPoint() => mBirdPointList.Clear();

    public void InitFirstShot()
    {
        mShotCount = 0;
        mScore = 0;
    }

    public virtual ShotRecord Copy(ShotRecord target)
    {
        base.Copy(target);
        target.mChipInCnt = mChipInCnt;
        target.mUnplayableCount = mUnplayableCount;
        target.mBallIndex = mBallIndex;
        target.mPreBallPos = mPreBallPos;
        target.mCurBallPos = mCurBallPos;
        foreach (CGamePoint point in mBirdPointList) target.AddBirdPoint(point.type, point.gamePoint);
        return target;
    }
}
