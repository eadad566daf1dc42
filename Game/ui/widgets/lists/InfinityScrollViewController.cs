namespace Plumefrolic;

/// <summary>Fills the list beside it. A list with rows of several kinds has a controller of its own.</summary>
public class InfinityScrollViewController : Component
{
    /// <summary>The entry that a list which snaps begins with.</summary>
    public int startSnapIdx;

    public int DataCount { get; set; }

    public InfinityScrollView ScrollView => field ??= Object.Get<InfinityScrollView>()!;

    protected virtual void AddChild()
    {
        for (int i = 0; i < DataCount; i++) ScrollView.AddChild(ScrollView.m_CellTemplates[0]);
    }

    public void ReLoadData(bool resetPosition)
    {
        ScrollView.ChildClear();
        AddChild();
        ScrollView.ReLoadData(resetPosition, startSnapIdx);
    }
}
