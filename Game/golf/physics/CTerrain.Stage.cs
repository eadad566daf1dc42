namespace Plumefrolic;

/// <content>The stage of the round and the hole that is played.</content>
public sealed partial class CTerrain
{
    /// <summary>The round's own copy of its stage.</summary>
    public CStage CurStage { get; } = new();

    public Hole? CurHole { get; private set; }

    /// <summary>Begins a stage at one of its holes. False when there is no such stage.</summary>
    public bool StartStage(uint stageId, byte startIndex)
    {
        if (CStageData.Instance.GetStage(stageId) is not { } stage) return false;
        StartStage(stage, startIndex);
        return true;
    }

    public void StartStage(CStage stage, byte startIndex)
    {
        CurStage.Copy(stage);
        CurStage.SetHoleList(startIndex);
    }

    /// <summary>
    /// Begins a stage with chosen holes. The one after the last is a match's extra hole. False, and no change, when the stage or one of
    /// the holes is unknown.
    /// </summary>
    public bool SetStageHoleList(uint stageId, IReadOnlyList<uint> holeIds, byte holeCount, bool matchRule)
    {
        if (CStageData.Instance.GetStage(stageId) is not { } stage)
        {
            Log.Error($"There is no stage {stageId}.");
            return false;
        }
        uint[] holes = [.. holeIds.Take(holeCount)];
        uint[] extra = matchRule && holeIds.Count > holeCount ? [holeIds[holeCount]] : [];
        var copy = new CStage();
        copy.Copy(stage);
        if (!copy.SetHoleList(holes) || !copy.SetExtraHoleList(extra)) return false;
        CurStage.Copy(stage);
        return CurStage.SetHoleList(holes) && CurStage.SetExtraHoleList(extra);
    }

    public Hole? StartHole(byte index) => CurHole = CurStage.GetHoleByIndex(index);
}
