namespace Plumefrolic;

/// <summary>A label for large sizes that follows a key like <see cref="Q4Text"/>, but keeps its font and its size.</summary>
public sealed class Q4SdfText : Text
{
    bool created;

    [TextKey] public string m_TextKey = "";
    public string m_Prefix = "";

    public string TextKey
    {
        get => m_TextKey;
        set
        {
            m_TextKey = value;
            if (!string.IsNullOrEmpty(value)) SetContent(m_Prefix + CTextData.GetText(value));
        }
    }

    public string Prefix { get => m_Prefix; set => m_Prefix = value; }

    public string text
    {
        get => base.Content;
        set
        {
            m_TextKey = "";
            SetContent(value);
        }
    }

    public override string Content
    {
        get => base.Content;
        set
        {
            if (created) text = value;
            else SetContent(value);
        }
    }

    public Func<string>? UpdateTextCallback
    {
        get;
        set
        {
            field = value;
            if (value is not null) text = value();
        }
    }

    protected override void OnCreated() => created = true;

    protected override void OnEnabled() => TextKey = m_TextKey;

    public void UpdateText()
    {
        TextKey = m_TextKey;
        if (UpdateTextCallback is { } callback) text = callback();
    }
}
