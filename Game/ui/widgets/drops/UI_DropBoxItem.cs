namespace Plumefrolic;

/// <summary>One option of a <see cref="DropBox"/>.</summary>
public sealed class UI_DropBoxItem : Component
{
    public Q4Text m_btnText;
    public SceneObject m_checkImg;

    int index;
    Action<int> onClicked;

    public string Text => m_btnText.text;

    public bool IsChecked { get => m_checkImg.Active; set => m_checkImg.Active = value; }

    public void Init(int idx, string key, Action<int> click)
    {
        (index, onClicked) = (idx, click);
        m_btnText.TextKey = key;
        IsChecked = false;
    }

    public void OnClickDropItem() => onClicked(index);
}
