using System.Numerics;

namespace Q4.GAME;

public sealed partial class Records
{
    /// <summary>Refuses a stroke whose number doesn't follow the last one's.</summary>
    public bool PushShotRecord(ShotRecord record)
    {
        if (GetLastShotRecord() is { } last && last.mShotCount >= record.mShotCount) return false;
        mlstShotRecords.Add(record);
        return true;
    }

    public bool EnableMulligan() => GetLastShotRecord() is { EnableMulligan: true };

    /// <summary>Takes the last stroke back if it may be taken back.</summary>
    public ShotRecord? PopShotRecord()
    {
        if (!EnableMulligan()) return null;
        ShotRecord last = mlstShotRecords[^1];
        mlstShotRecords.RemoveAt(mlstShotRecords.Count - 1);
        return last;
    }

    /// <summary>Removes strokes that belong to another hole, which is counted elsewhere. Their points and saved time stay.</summary>
    public void ForgetStrokes()
    {
        foreach (ShotRecord stroke in mlstShotRecords)
        {
            CarriedOverBirdPoint += stroke.BirdPoint;
            CarriedOverRemainTime += stroke.mRemainTime;
        }
        mlstShotRecords.Clear();
    }

    /// <summary>
    /// Uses the server's value for the seconds saved on a hole or before reconnecting, because the game may have missed some strokes.
    /// </summary>
    public void ApplyServerRemainTime(int savedSeconds)
    {
        serverRemainTime += savedSeconds;
        CarriedOverRemainTime = serverRemainTime - mlstShotRecords.Sum(static stroke => stroke.mRemainTime);
    }

    public int GetShotRecordCount() => mlstShotRecords.Count;

    public ShotRecord? GetLastShotRecord() => mlstShotRecords.Count > 0 ? mlstShotRecords[^1] : null;

    /// <summary>The number of strokes on a finished hole, or the number of the next stroke.</summary>
    public byte GetHoleShotCount(byte hole)
    {
        if (GetHoleRecord(hole) is { } record) return record.mShotCount;
        return GetLastShotRecord() is { } last ? (byte)(last.mShotCount + (last.mHoleOut ? 0 : 1)) : (byte)1;
    }

    public byte GetHoleShotCountIgnoreHoleOut(byte hole)
    {
        if (GetHoleRecord(hole) is { } record) return record.mShotCount;
        return (byte)((GetLastShotRecord()?.mShotCount ?? 0) + 1);
    }

    public byte GetHoleShotNumber() => (byte)(mlstShotRecords.Count + 1);

    /// <summary>The strokes of all finished holes.</summary>
    public byte GetTotlaShotCount()
    {
        byte sum = 0;
        foreach (Record record in mlstHoleRecords) sum += record.mShotCount;
        return sum;
    }

    /// <summary>The ball's last position in play, ignoring strokes that ended in water or out of bounds.</summary>
    public Vector3 GetLastPosition(out Vector3 prePos)
    {
        CTerrain terrain = CTerrain.Instance;
        for (int i = mlstShotRecords.Count - 1; i >= 0; i--)
        {
            ShotRecord stroke = mlstShotRecords[i];
            eTERRAIN_TYPE lie = terrain.GetTerrainType(stroke.CurBallPos);
            if (CTerrain.IsOBTerrainType(lie) || CTerrain.IsWaterTerrainType(lie)) continue;
            prePos = stroke.PreBallPos;
            return stroke.CurBallPos;
        }
        return prePos = terrain.StartPosition;
    }
}
