namespace Plumefrolic;

/// <summary>The acts of the story. Until there are any, none is running.</summary>
public sealed class StoryManager : Singleton<StoryManager>
{
    public uint mCurAct = Act.NULL.mID;

    public Act CurActInstance => Act.NULL;
}
