namespace Plumefrolic;

/// <summary>A label that shows the text of a key in the player's language, or what it is told, or what a function says.</summary>
public abstract class KeyText : Text
{
    bool created;

    [TextKey] public string m_TextKey = "";

    /// <summary>Put before the text of the key.</summary>
    public string m_Prefix = "";

    public string TextKey
    {
        get => m_TextKey;
        set
        {
            m_TextKey = value;
            if (!string.IsNullOrEmpty(value)) SetText(m_Prefix + CTextData.GetText(value));
        }
    }

    public string Prefix { get => m_Prefix; set => m_Prefix = value; }

    /// <summary>Plain text. It takes the place of a key.</summary>
    public string text
    {
        get => base.Content;
        set
        {
            m_TextKey = "";
            SetText(value);
        }
    }

    /// <summary>Until the label is created, its template speaks: a text there stands beside the key, not in its place.</summary>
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

    /// <summary>Says again what the key, or the function, says now.</summary>
    public virtual void UpdateText()
    {
        TextKey = m_TextKey;
        if (UpdateTextCallback is { } callback) text = callback();
    }

    public virtual void SetText(string newText) => SetContent(newText);
}
