namespace Plumefrolic;

/// <summary>A button that opens a list of options. A touch outside closes it.</summary>
public abstract class DropBox : Component
{
    /// <summary>Shows the selected option.</summary>
    public Q4Text m_Label;

    /// <summary>The template of an option.</summary>
    public UI_DropBoxItem m_Row;

    /// <summary>Contains the options, and handles touches around them.</summary>
    public SceneObject m_Opened;

    protected List<UI_DropBoxItem> Rows { get; private set; } = [];

    public bool IsOpen => m_Opened.Active;

    /// <param name="textKeys">The text keys of the options.</param>
    protected void Fill(IReadOnlyList<string> textKeys)
    {
        Rows = UIUtil.ResizeChildren<UI_DropBoxItem>(m_Row.Transform.Parent!, textKeys.Count);
        for (int i = 0; i < textKeys.Count; i++) Rows[i].Init(i, textKeys[i], OnItemClick);
        Hide();
    }

    protected abstract void OnItemClick(int index);

    /// <summary>The options are drawn above everything else on their layer, even if the button is part of a list.</summary>
    public void OnClickFindOption()
    {
        m_Opened.GetOrAdd<UICanvas>().Order = FindCanvasOrder();
        m_Opened.Active = !IsOpen;
    }

    int FindCanvasOrder()
    {
        for (Transform? ancestor = Transform; ancestor is not null; ancestor = ancestor.Parent)
            if (ancestor.Object.Get<UICanvas>() is { } canvas) return canvas.Order;
        return 0;
    }

    protected override void OnDisabled() => Hide();

    /// <summary>Closes the list without raising an event.</summary>
    public void Hide() => m_Opened.Active = false;
}
