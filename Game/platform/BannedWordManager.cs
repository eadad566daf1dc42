namespace Plumefrolic;

/// <summary>Knows the words that names and messages may not hold. There is no list of them yet.</summary>
public sealed class BannedWordManager : Singleton<BannedWordManager>
{
    /// <summary>Fetches the newest list in the background.</summary>
    public void StartBannedWordProcess(string saveFolder) { }
}
