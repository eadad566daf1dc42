namespace Plumefrolic;

/// <summary>The acts of the story. Until there are any, none is running.</summary>
public sealed class StoryManager : Singleton<StoryManager>
{
    readonly Dictionary<uint, Act> acts = [];

    public uint mCurAct = Act.NULL.mID;

    public Act CurActInstance => GetAct(mCurAct) ?? Act.NULL;

    public Act? GetAct(uint id) => acts.GetValueOrDefault(id);

    public void AddAct(Act act) => acts[act.mID] = act;
}
