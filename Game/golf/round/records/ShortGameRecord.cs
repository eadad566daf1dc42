using System.Numerics;

namespace Q4.GAME;

/// <summary>The stroke before the start of a story hole, which puts the ball near one of the act's markers.</summary>
public sealed class ShortGameRecord : ShotRecord
{
    readonly byte mBlallPosID;
    readonly uint mAct;

    /// <summary>Used to copy the record when the round is saved.</summary>
    ShortGameRecord() { }

    public ShortGameRecord(LoadShotRecord row)
    {
        mEnableMulligan = false;
        mHole = row.hole;
        mAct = row.act;
        mBlallPosID = row.prePosition;
        mShotCount = row.shotCnt;
        AddBirdPoint(row.shotResultType, row.birdPoint);
    }

    public void InitHole(byte par)
    {
        mPar = par;
        mScore = (sbyte)(mShotCount - par);
        mPreBallPos = mCurBallPos = CTerrain.INVALID_POSITION;
        if (SceneObject.Find("PRE_POS")?.FindChild(mAct.ToString()) is not { } act) return;
        Transform marker = ChooseMarker(act.Transform);
        Vector3 point = marker.Position + DrawOffset(marker.LocalScale);
        mCurBallPos = Terrain.GetBallPosition(point);
    }

    Transform ChooseMarker(Transform act)
    {
        if (mBlallPosID != 0) return act.Find(mBlallPosID.ToString()) ?? act;
        List<Transform> markers = act.Object.GetAllInChildren<Transform>();
        return markers.Count < 2 ? act : markers[RandomSource.Shared.Range(1, markers.Count)];
    }

    static Vector3 DrawOffset(Vector3 range)
    {
        RandomSource random = RandomSource.Shared;
        return new Vector3(random.Range(-range.X, range.X), random.Range(-range.Y, range.Y), random.Range(-range.Z, range.Z));
    }
}
