namespace Plumefrolic;

/// <summary>Fills the list on the same object. Lists with several kinds of rows have their own controllers.</summary>
public class InfinityScrollViewController : Component
{
    /// <summary>The first entry in the middle of a list that snaps.</summary>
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
