namespace Q4;

/// <summary>The little pictures that players show each other. There are none yet.</summary>
public sealed class EmoticonManager : Singleton<EmoticonManager>
{
    public EmoticonData? GetEmoticon(int id) => null;
}
