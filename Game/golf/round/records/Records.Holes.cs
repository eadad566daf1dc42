namespace Q4.GAME;

public sealed partial class Records
{
    /// <summary>Adds a finished hole and resets its boxes. False if the hole already has a record.</summary>
    public bool PushHoleRecord(Record record)
    {
        if (!mdicHoleRecords.TryAdd(record.mHole, record)) return false;
        mlstHoleRecords.Add(record);
        ResetFieldEvents();
        return true;
    }

    public Record? PopHoleRecord()
    {
        if (GetLastHoleRecord() is not { } last) return null;
        mlstHoleRecords.RemoveAt(mlstHoleRecords.Count - 1);
        mdicHoleRecords.Remove(last.mHole);
        return last;
    }

    /// <summary>Rebuilds the index by hole number after loading; false if a number occurs twice.</summary>
    public bool SortHoleRecord()
    {
        mdicHoleRecords.Clear();
        foreach (Record record in mlstHoleRecords)
            if (!mdicHoleRecords.TryAdd(record.mHole, record)) return false;
        return true;
    }

    public Record? GetHoleRecord(byte hole) => mdicHoleRecords.GetValueOrDefault(hole);

    public Record? GetLastHoleRecord() => mlstHoleRecords.Count > 0 ? mlstHoleRecords[^1] : null;

    public Record? GetPreHoleRecord(Record current)
    {
        int index = mlstHoleRecords.IndexOf(current);
        return index > 0 ? mlstHoleRecords[index - 1] : null;
    }

    public int GetHoleRecordCount() => mlstHoleRecords.Count;

    public bool IsHoleEnd(byte hole) => mdicHoleRecords.ContainsKey(hole) || IsLastStrokeHoled(hole);

    public bool IsHoleOut(byte hole) => GetHoleRecord(hole)?.mHoleOut ?? IsLastStrokeHoled(hole);

    /// <summary>Whether the hole's last stroke was a putt that missed.</summary>
    public bool IsLastPuttMissed => mlstShotRecords is [.., { mHoleOut: false } last]
        && last.mPuttingCount > (mlstShotRecords is [.., var previous, _] ? previous.mPuttingCount : 0);

    bool IsLastStrokeHoled(byte hole) => GetLastShotRecord() is { mHoleOut: true } last && last.mHole == hole;

    /// <summary>Whether a stroke of the hole ended in water or out of bounds.</summary>
    public bool HasLostBall(byte hole) => (GetHoleRecord(hole) ?? GetLastShotRecord()) is { mWaterOBCnt: > 0 };

    /// <summary>Turns the last stroke's record into the hole's. The given points are added to those of the strokes.</summary>
    public bool HoleEnd(float birdPoint)
    {
        if (GetLastShotRecord() is not { } last) return false;
        foreach (ShotRecord stroke in mlstShotRecords)
        {
            UpdateBestDistances(stroke);
            birdPoint += stroke.BirdPoint;
        }
        mlstShotRecords.Clear();
        if (!PushHoleRecord(last)) return false;
        last.mBirdPoint = birdPoint;
        FinishHoleRecording(last);
        return true;
    }

    void UpdateBestDistances(ShotRecord stroke)
    {
        if (stroke.PreBallPos == CTerrain.INVALID_POSITION || stroke.CurBallPos == CTerrain.INVALID_POSITION) return;
        float distance = CUtil.GetDistXZ(stroke.PreBallPos, stroke.CurBallPos);
        bestDriveDistance = MathF.Max(bestDriveDistance, distance);
        if (stroke is { mChipIn: true, mHoleInOne: false }) bestChipinDistance = MathF.Max(bestChipinDistance, distance);
        if (stroke.mIsPutting) bestLongPuttingDistace = MathF.Max(bestLongPuttingDistace, distance);
    }
}
