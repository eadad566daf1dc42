namespace Plumefrolic;

/// <summary>Remembers the running round, so that its result can be told whole at the end.</summary>
public sealed class SingleRoundingSave : Singleton<SingleRoundingSave>
{
    readonly List<HOLEINFO> mHoleInfoList = [];

    /// <summary>By this the server knows the round that it has opened.</summary>
    public sbyte[] SaveKey { get; private set; } = new sbyte[SIZE_DEFINE.MAX_SINGLE_GAME_KEY_LEN];

    public IReadOnlyList<HOLEINFO> GetSavedHoleInfoList() => mHoleInfoList;

    public void InitSaveData() => mHoleInfoList.Clear();

    public void SetSingleGameStart(sGAME_ANS_SINGLE_GAME_START start) => SaveKey = start.singleGameInfo.singleGameKey;

    public void FlushHoleInfoList(HOLEINFO holeInfo) => mHoleInfoList.Add(holeInfo);
}
