namespace Plumefrolic;

/// <summary>Lets the player select one of several options, and then closes.</summary>
public sealed class UI_DropboxList : DropBox
{
    Action<int>? onSelected;

    public int CurIndex { get; private set; } = -1;

    /// <param name="delFunc">Called after each selection, even if it is the same one again.</param>
    public void Init(IReadOnlyList<string> textKeys, int defaultIdx, Action<int>? delFunc = null)
    {
        onSelected = delFunc;
        Fill(textKeys);
        Show(defaultIdx);
    }

    protected override void OnItemClick(int index)
    {
        Show(index);
        Hide();
        onSelected?.Invoke(index);
    }

    void Show(int index)
    {
        CurIndex = index;
        for (int i = 0; i < Rows.Count; i++) Rows[i].IsChecked = i == index;
        if (index >= 0 && index < Rows.Count) m_Label.text = Rows[index].Text;
    }
}
