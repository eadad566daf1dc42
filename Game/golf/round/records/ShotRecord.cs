using System.Numerics;

namespace Q4.GAME;

/// <summary>One stroke of the hole in play, with the hole's counts up to it.</summary>
public class ShotRecord : Record
{
    public byte mUnplayableCount;
    public bool mEnableMulligan = true;

    /// <summary>What a golfer whose stroke is taken back had in a row.</summary>
    public int mPerfectShotsBefore;
    public bool m_isExtraHoleDummyShotRecord;
    public Vector3 mPreBallPos = CTerrain.INVALID_POSITION;
    public Vector3 mCurBallPos = CTerrain.INVALID_POSITION;
    [ProtoIgnoreMember] public int mBallIndex;

    readonly List<CGamePoint> mBirdPointList = [];

    /// <summary>What this stroke alone earned; a hole record keeps the whole hole's sum.</summary>
    public new float BirdPoint
    {
        get
        {
            float sum = BirdPointAsShot + BirdPointAsBound;
            if (sum > 0f && mBirdPoint == 0f) mBirdPoint = sum;
            return sum;
        }
    }

    /// <summary>What the strike itself earned.</summary>
    public float BirdPointAsShot => Sum(shot: true);

    /// <summary>What the ball's rest earned.</summary>
    public float BirdPointAsBound => Sum(shot: false);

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

    float Sum(bool shot)
    {
        float sum = 0f;
        foreach (CGamePoint point in mBirdPointList)
            if (CGamePoint.IsShotPoint(point.type) == shot) sum += point.gamePoint;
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
