namespace Plumefrolic;

/// <summary>A label that shows the translated text of a key, a given text, or the result of a function.</summary>
public abstract class LocalizedText : Text
{
    bool isCreated;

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

    /// <summary>A plain text, which replaces the key.</summary>
    public string text
    {
        get => base.Content;
        set
        {
            m_TextKey = "";
            SetText(value);
        }
    }

    /// <summary>Shows the text of a key, or anything else as it stands.</summary>
    public void SetKeyOrText(string keyOrText)
    {
        if (CTextData.HasTextKey(keyOrText)) TextKey = keyOrText;
        else text = keyOrText;
    }

    /// <summary>Until the label is created, a text comes from its template and doesn't replace the key.</summary>
    public override string Content
    {
        get => base.Content;
        set
        {
            if (isCreated) text = value;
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

    protected override void OnCreated() => isCreated = true;

    protected override void OnEnabled() => TextKey = m_TextKey;

    /// <summary>Updates the text from the key or the function.</summary>
    public virtual void UpdateText()
    {
        TextKey = m_TextKey;
        if (UpdateTextCallback is { } callback) text = callback();
    }

    public virtual void SetText(string newText) => SetContent(newText);
}
