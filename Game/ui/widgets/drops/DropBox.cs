namespace Plumefrolic;

/// <summary>A button under which options open. A touch beside them closes it again.</summary>
public abstract class DropBox : Component
{
    /// <summary>Tells what is chosen.</summary>
    public Q4Text m_Label;

    /// <summary>The pattern of an option.</summary>
    public UI_DropBoxItem m_Row;

    /// <summary>Holds the options, and catches touches all around them.</summary>
    public SceneObject m_Opened;

    protected List<UI_DropBoxItem> Rows { get; private set; } = [];

    public bool IsOpen => m_Opened.Active;

    /// <param name="itemStr">Text keys.</param>
    protected void Fill(IReadOnlyList<string> itemStr)
    {
        Rows = UIUtil.ResizeChildren<UI_DropBoxItem>(m_Row.Transform.Parent!, itemStr.Count);
        for (int i = 0; i < itemStr.Count; i++) Rows[i].Init(i, itemStr[i], OnItemClick);
        Hide();
    }

    protected abstract void OnItemClick(int index);

    /// <summary>The options lie above everything else of their layer, even outside of the list in which the button may stand.</summary>
    public void OnClickFindOption()
    {
        m_Opened.GetOrAdd<UICanvas>().Order = OrderAround();
        m_Opened.Active = !IsOpen;
    }

    int OrderAround()
    {
        for (Transform? above = Transform; above is not null; above = above.Parent)
            if (above.Object.Get<UICanvas>() is { } canvas) return canvas.Order;
        return 0;
    }

    protected override void OnDisabled() => Hide();

    /// <summary>Closes without a word to anybody.</summary>
    public void Hide() => m_Opened.Active = false;
}
