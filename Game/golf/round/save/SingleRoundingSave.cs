namespace Plumefrolic;

/// <summary>Remembers the running round, so that its result can be told whole at the end.</summary>
public sealed class SingleRoundingSave : Singleton<SingleRoundingSave>
{
    readonly List<HOLEINFO> mHoleInfoList = [];

    public IReadOnlyList<HOLEINFO> GetSavedHoleInfoList() => mHoleInfoList;

    public void InitSaveData() => mHoleInfoList.Clear();

    public void FlushHoleInfoList(HOLEINFO holeInfo) => mHoleInfoList.Add(holeInfo);
}
