namespace Plumefrolic;

/// <summary>What the story's people say during a round. They have nothing to say yet.</summary>
public sealed class InGameTalkMgr : Singleton<InGameTalkMgr>
{
    public void StageClear() { }

    public void StageFail() { }
}
