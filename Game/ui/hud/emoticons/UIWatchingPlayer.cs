namespace Plumefrolic;

/// <summary>The number of watchers.</summary>
public sealed class UIWatchingPlayer : Component
{
    public SceneObject m_BG;
    public Q4Text m_TextUserCount;

    int displayedCount = -1;

    protected override void OnFrame()
    {
        int count = Room.ObserverUserCount;
        if (count == displayedCount) return;
        displayedCount = count;
        m_BG.Active = count != 0;
        m_TextUserCount.text = $"{count}";
    }
}
