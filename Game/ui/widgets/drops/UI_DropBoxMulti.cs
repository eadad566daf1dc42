namespace Plumefrolic;

/// <summary>Lets the player tick any number of options.</summary>
public sealed class UI_DropBoxMulti : DropBox
{
    readonly List<int> ticked = [];
    Action<IReadOnlyList<int>>? changed;

    /// <summary>The text key of the label if nothing is selected.</summary>
    [TextKey] public string m_Nothing = "";

    /// <param name="delFunc">Called after each change with the selected options, in the order of their selection.</param>
    public void Init(IReadOnlyList<string> itemStr, Action<IReadOnlyList<int>>? delFunc = null)
    {
        changed = delFunc;
        ticked.Clear();
        Fill(itemStr);
        ShowLabel();
    }

    protected override void OnItemClick(int index)
    {
        if (!ticked.Remove(index)) ticked.Add(index);
        Rows[index].IsChecked = ticked.Contains(index);
        ShowLabel();
        changed?.Invoke(ticked);
    }

    void ShowLabel()
    {
        if (ticked.Count == 0) m_Label.TextKey = m_Nothing;
        else m_Label.text = string.Join(", ", ticked.Select(index => Rows[index].Text));
    }
}
