using Q4.GAME;

namespace Plumefrolic;

/// <summary>The participant of a recorded round that is being watched.</summary>
public sealed class NetReplayPlayer : NetPlayer
{
    /// <summary>The holes as they were played.</summary>
    public List<Record> RecordedHoles { get; } = [];

    /// <summary>The watcher goes to another hole: those before it count as they were played.</summary>
    public void MakeHoleJumpingResult(byte holeIndex)
    {
        Records records = mRoundingRecords.mRecords;
        records.Clear();
        foreach (Record hole in RecordedHoles.Take(holeIndex - 1)) records.PushHoleRecord(hole);
    }
}
