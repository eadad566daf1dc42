namespace Plumefrolic;

/// <summary>Lets the player tick any number of options.</summary>
public sealed class UI_DropBoxMulti : DropBox
{
    readonly List<int> selectedIndexes = [];
    Action<IReadOnlyList<int>>? onChanged;

    /// <summary>The text key of the label if nothing is selected.</summary>
    [TextKey] public string m_Nothing = "";

    /// <param name="delFunc">Called after each change with the selected options, in the order of their selection.</param>
    public void Init(IReadOnlyList<string> textKeys, Action<IReadOnlyList<int>>? delFunc = null)
    {
        onChanged = delFunc;
        selectedIndexes.Clear();
        Fill(textKeys);
        ShowLabel();
    }

    protected override void OnItemClick(int index)
    {
        if (!selectedIndexes.Remove(index)) selectedIndexes.Add(index);
        Rows[index].IsChecked = selectedIndexes.Contains(index);
        ShowLabel();
        onChanged?.Invoke(selectedIndexes);
    }

    void ShowLabel()
    {
        if (selectedIndexes.Count == 0) m_Label.TextKey = m_Nothing;
        else m_Label.text = string.Join(", ", selectedIndexes.Select(index => Rows[index].Text));
    }
}
